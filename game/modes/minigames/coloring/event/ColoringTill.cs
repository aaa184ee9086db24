namespace Hemline;

/// <summary>What the pictures of a colouring event cost and pay, apart from any screen.</summary>
public sealed class ColoringTill(GameGLDControl game, ColoringBean coloring)
{
    /// <summary>The first so many pictures pay vouchers of the event's brand; the last of all pays four more.</summary>
    public const int NewBrandCount = 12,
        AllMissionCount = 15,
        RewardVoucherCount = 4;

    const float NewBrandTargetProgress = .75f;

    public static readonly ColoringPencilType[] Pencils =
    [
        ColoringPencilType.Red,
        ColoringPencilType.Silver,
        ColoringPencilType.Gold,
    ];

    public int Finished => coloring.FinishColoringCount;

    public bool IsFirstStage => Finished < NewBrandCount;

    public int Brand => coloring.ConfigBean?.RewardBrandID ?? -1;

    public string CardSprite => IsFirstStage ? "card_miniature" : "card_common";

    public float Progress =>
        IsFirstStage
            ? NewBrandTargetProgress * Finished / NewBrandCount
            : float.Lerp(
                NewBrandTargetProgress,
                1,
                (float)(Finished - NewBrandCount) / (AllMissionCount - NewBrandCount)
            );

    public static int PriceOf(ColoringPictureConfigBean row, ColoringPencilType pencil) =>
        Math.Max(row.PencilPrices.ElementAtOrDefault((int)pencil), 0);

    /// <summary>Below 0 where the player has more than the picture needs.</summary>
    public static int Missing(ColoringPictureConfigBean row, ColoringPencilType pencil) =>
        PriceOf(row, pencil) - GameGLDControl.Instance!.RoleProfileUnit.GetPencilAmount(pencil);

    public static bool IsAffordable(ColoringPictureConfigBean row) =>
        Pencils.All(pencil => Missing(row, pencil) < 1);

    /// <summary>Pencils as analytics lists them.</summary>
    public static List<DDNAItem> Items(Func<ColoringPencilType, int> count) =>
        [
            .. Pencils
                .Where(pencil => count(pencil) > 0)
                .Select(pencil => new DDNAItem(
                    count(pencil),
                    pencil.ToDDNAPencilType(),
                    "pencils"
                )),
        ];

    /// <summary>What the next finished picture pays. It leaves alone what the board has promised for the last one, as long as that can come.</summary>
    public Prize NextReward() =>
        IsFirstStage ? Vouchers(1, Brand)
        : FinalReward() is VoucherPrize
        && Finished + game.ColoringUnit.CountPicturesToCome() >= AllMissionCount
        && !game.CollectionUnit.HasRoomForBasicVouchers(1 + RewardVoucherCount)
            ? GemsFor(1)
        : Vouchers(1, -1);

    /// <summary>What the last picture of all pays besides.</summary>
    public static Prize FinalReward() => Vouchers(RewardVoucherCount, -1);

    static Prize Vouchers(int count, int brand) =>
        new VoucherPrize(count, brand) { LeadsToCollections = false }.Or(GemsFor(count));

    static Prize GemsFor(int vouchers) => Prize.Gems(vouchers * GameGLDConfig.VOUCHER_PRE_GEM);

    /// <summary>Takes the picture's price; the lesson's picture is free. False when the player has too few pencils.</summary>
    public bool Start(ColoringPictureBean picture)
    {
        var row = picture.ConfigBean!;
        bool isFree = game.FirstFlowUnit.CurColoringStep == FirstColoringStep.Start;
        var price = Pencils.Select(pencil => new Cost(
            CommonRewardType.pencil,
            isFree ? 0 : PriceOf(row, pencil),
            (int)pencil
        ));
        if (!game.Purse.Pay([.. price], Begin))
            return false;
        if (!isFree)
            DDNA.Transaction(
                new(
                    true,
                    null,
                    Items(pencil => PriceOf(row, pencil)),
                    null,
                    null,
                    "CoverWeek_Start"
                )
            );
        DDNA.Send(DDNAType.missionStarted);
        return true;

        void Begin()
        {
            if (isFree)
                ColoringLesson.Reach(FirstColoringStep.EnterColoring);
            picture.State = ColoringPictureState.InProgress;
        }
    }

    /// <summary>
    /// Ends a picture: one save pays it if it is finished, pays the last prize with the last picture, and deals the next one. Answers what
    /// is to be shown, in its order.
    /// </summary>
    public List<Prizes> End(ColoringPictureBean picture, Node from)
    {
        var unit = game.ColoringUnit;
        List<Prizes> paid = [];
        game.Together(() =>
        {
            if (picture.State == ColoringPictureState.Finish || unit.IsClickDebugButton)
            {
                Pay(NextReward());
                if (++coloring.FinishColoringCount == AllMissionCount)
                    Pay(FinalReward());
            }
            picture.State = ColoringPictureState.End;
            var next = unit.CreateColoringPictureBean(picture.ConfigBean!.MissionType);
            if (unit.IsClickDebugButton && next?.State == ColoringPictureState.None)
                unit.ChangBeanStateStart(next);
            unit.IsClickDebugButton = false;
        });
        Report(picture, paid);
        return paid;

        void Pay(Prize prize)
        {
            prize.From = from;
            paid.Add([prize]);
            paid[^1].Book();
        }
    }

    void Report(ColoringPictureBean picture, List<Prizes> paid)
    {
        paid.ForEach(prizes =>
            prizes.Report(prize => $"CoverWeek_Reward_{prize.Kind.ToDDNAVirtualType()}")
        );
        string id = coloring.GetDynimacMissionId(picture);
        var mission = new Dictionary<string, object?>
        {
            ["missionID"] = id,
            ["missionType"] = coloring.GetDDNAMissionType(picture),
        };
        if (paid.FirstOrDefault()?.FirstOrDefault() is not { } reward)
        {
            DDNA.Send(DDNAType.missionExpired, mission);
            return;
        }
        string currency = $"{reward.Kind.ToDDNAVirtualType()}";
        DDNA.Achievement(id, "virtualCurrency", reward.Amount, currency);
        mission["tItems"] = new List<Dictionary<string, object?>>
        {
            new()
            {
                ["item"] = new Dictionary<string, object?>
                {
                    ["itemAmount"] = reward.Amount,
                    ["itemName"] = currency,
                    ["itemType"] = "virtualCurrency",
                },
            },
        };
        DDNA.Send(DDNAType.missionCompleted, mission);
    }
}
