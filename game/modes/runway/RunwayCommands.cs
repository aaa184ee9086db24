/*
 * Registers developer commands that jump into the middle of a runway job, and two scene entrances
 * that use the same methods. Accept puts an event in place, Style fills in outfits, and Enter
 * opens the scene. Style and Enter find their job through Job, so an event must run or a tour card
 * must be chosen before they are called.
 */
namespace Hemline;

/// <summary>Short cuts through runway jobs, for developers, tours and the bench.</summary>
sealed class RunwayCommands : DeveloperBindings
{
    public override void Bind(GameContext context)
    {
        DeveloperCommands.Add("Runway", Accept); // Runway 7: that event runs; Runway 7 5: with five models
        DeveloperCommands.Add("StyleModels", words => Style(Number(words[0]))); // so many more of the job at hand
        DeveloperCommands.Add("EnterRunway", words => Enter(words is ["show"]));
        DeveloperCommands.Add("OwnPrizeDresses", _ => OwnPrizeDresses());
        DeveloperCommands.Add(
            "OwnBrand",
            words =>
            {
                Game.BrandUnit.BrandData.PurBrands.Add(Number(words[0]));
                Game.SaveState();
            }
        );
        DeveloperCommands.Add("CountPhotos", _ => CountPhotos());
        // With a single number, words[0] and words[^1] are the same word: Globes 160 sets 160
        // points and counts them all as paid.
        DeveloperCommands.Add("Globes", words => SetGlobes(Number(words[0]), Number(words[^1]))); // Globes 160 0: nothing is paid yet
        DeveloperCommands.Add(
            "Platform",
            words => Device.Platform = Enum.Parse<Platform>(words[0])
        );
    }

    /// <summary>
    /// A chosen tour card goes before a running event. The tour job is built anew at each reading,
    /// which does no harm because it writes through to the card and the global data and keeps
    /// nothing itself.
    /// </summary>
    static RunwayJob Job =>
        (RunwayJob?)FashionTourJob.Chosen(Game)
        ?? TimeLimitJob.Running(Game)
        ?? throw new FormatException("no runway job is at hand");

    public static void Accept(string[] words)
    {
        var unit = Game.TimeLimitUnit;
        var row =
            unit.GetConfigBeanByOrder(Number(words[0]))
            ?? throw new FormatException("no such event");
        // The count goes into the config row before the bean is created from that row.
        if (words.Length > 1)
            row.ModelsCount = Number(words[1]);
        var bean = unit.OnCreateTimeLimitBean(row);
        bean.isFlyedAvatar = true;
        unit.AcceptTimeLimitBean(bean, save: true);
    }

    /// <summary>Each gets a dress and shoes of the job's brands.</summary>
    static void Style(int count)
    {
        var job = Job;
        var pieces = Game.ConfigHolder.GetItemHolders(
            job.BrandIDs.SelectMany(brand => Game.BrandUnit.GetItemData(brand)!.itemIds)
        );
        string Any(CatalogsCategoryID category) =>
            Chance.Of(pieces.FindAll(item => item.CategoryID == category)).id;
        // Models who have an outfit are skipped, and the list is fixed before FinishModel starts
        // adding to ModelsDressIds. If the first two of five are styled, a count of 2 takes the
        // third and fourth; a larger count just takes all that are left.
        foreach (string model in job.ClientIds.Except(job.ModelsDressIds.Keys).Take(count).ToList())
            job.FinishModel(model, [Any(CatalogsCategoryID.Dress), Any(CatalogsCategoryID.Shoes)]);
        // FinishModel has named the last model as the one to celebrate; clearing the name leaves
        // the line-up nobody to celebrate.
        job.NeedDealClientId = "";
    }

    public static void Enter(bool show)
    {
        Job.MakeCurrent();
        Job.IsShowNext = show;
        KivoMainController.EnterScene(Job.Scene);
    }

    static void OwnPrizeDresses() =>
        Game.BrandUnit.RewardDressIds(
            Game.TimeLimitUnit.CurTimeLimitBean?.RewardsDressIds ?? [],
            save: true
        );

    static void CountPhotos()
    {
        // Counts only posts whose picture file exists, while the second line counts every png
        // directly in the data folder, so the two numbers can differ.
        var stored = Game
            .RoleProfileUnit.GetAllPhoneBeans()
            .FindAll(post => File.Exists(KVShot.GetTexturePersistentDataPath(post.PhoneId)));
        Log.Plain(
            $"the gallery has {stored.Count} photos with files, and {stored.Sum(post => post.Likes)} likes"
        );
        Log.Plain(
            $"{Directory.GetFiles(Files.Data, "*.png").Length} pictures lie in the player's folder"
        );
    }

    /// <summary>Sets points as if they had been earned, and paid up to the second number.</summary>
    static void SetGlobes(int points, int paid)
    {
        var tour = Game.FashionTourUnit.CurBean ?? throw new FormatException("no tour runs");
        tour.GlobePoint = points;
        tour.PaidPoint = paid;
        Game.SaveState2();
    }
}

/// <summary>Leads to a line-up of five.</summary>
sealed class TimeLimitEntrance : SceneEntrance
{
    public override KivoSceneID Scene => KivoSceneID.TimeLimit;

    public override void Enter()
    {
        // Does the same as the command Runway 7 5. It comes before Enter, which throws when no job
        // is at hand.
        RunwayCommands.Accept(["7", "5"]);
        RunwayCommands.Enter(show: false);
    }
}

/// <summary>Leads to the line-up of the first tour's hard card.</summary>
sealed class FashionTourEntrance : SceneEntrance
{
    public override KivoSceneID Scene => KivoSceneID.FashionTour;

    public override void Enter()
    {
        var unit = GameGLDControl.Instance!.FashionTourUnit;
        var tour = GameGLDFashionTourUnit.OnCreateFashionTourBean(1);
        unit.AcceptBean(tour, save: true);
        // FashionTourJob.Chosen finds the job through CurSubBean, so the card must be chosen
        // before Enter asks for it.
        tour.CurSubBean = unit.GetFashionTourBeanByType(FashionTourMissionType.Hard);
        tour.CurSubBean!.State = FashionTourState.InProgress;
        GameGLDControl.Instance.SaveState2();
        RunwayCommands.Enter(show: false);
    }
}
