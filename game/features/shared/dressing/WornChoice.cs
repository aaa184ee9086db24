namespace Hemline;

/// <summary>
/// A worn choice puts every pick straight onto somebody, and fills the gaps, so that she is never undressed. What she only tries on
/// is not recorded: a game that stops meanwhile finds her in the outfit that was kept last.
/// </summary>
public class WornChoice : OutfitChoice
{
    readonly Fillers fillers;

    /// <summary>While a promotion's selfie waits, she wears clothes that are not hers, and these of her own wait until then.</summary>
    readonly List<string> lent = [],
        replaced = [];
    List<string> kept;

    public WornChoice(GameGLDControl game, KivoRoleEntity role, Fillers fillers)
        : base(game)
    {
        Role = role;
        this.fillers = fillers;
        kept = Outfit;
        if (!game.MissionUnit.isHasSelfied())
            return;
        var hers = game.CharacterUnit.SelectEmployeeBean.roleCurDressIds;
        lent = [.. kept.Except(hers)];
        replaced = [.. hers.Except(kept)];
    }

    public KivoRoleEntity Role { get; }

    /// <summary>The ids of what she wears, without the plain top that goes under a coat.</summary>
    public List<string> Outfit => Role.Dress.GetGameAllNonMainItemIds();
    public List<KivoDressItemHolder> Pieces =>
        Outfit.ConvertAll(id => Role.Dress.GetDressItem(id)!.ItemHolder);

    /// <summary>What she wears, with her own pieces in the place of lent ones.</summary>
    public List<string> Own
    {
        get
        {
            var strange = Pieces.FindAll(item => lent.Contains(item.id));
            if (strange.Count == 0)
                return Outfit;
            var own = Pieces.Except(strange).ToList();
            own.InsertRange(
                0,
                Game.ConfigHolder.GetItemHolders(replaced)
                    .FindAll(item =>
                        strange.Exists(item.IsCoverLayerConflicted)
                        && !own.Exists(item.IsCoverLayerConflicted)
                    )
            );
            return
            [
                .. own.Select(static item => item.id),
                .. fillers.For(own.ConvertAll(static item => item.CategoryID)),
            ];
        }
    }

    /// <summary>She wears something else than at the opening, or than was stored last.</summary>
    public bool IsChanged => !Outfit.ToHashSet().SetEquals(kept);

    /// <summary>She wore it then already.</summary>
    public bool WasWorn(KivoDressItemHolder item) => kept.Contains(item.id);

    public override KivoDressItemHolder? Chosen(CatalogsCategoryID category) =>
        Pieces.Find(item => item.CategoryID == category);

    public override bool IsChosen(KivoDressItemHolder item) => Role.Dress.ItemIsDressed(item.id);

    protected override void Take(KivoDressItemHolder item)
    {
        lent.Remove(item.id); // a piece that she picks herself is hers
        PutBack(item);
    }

    protected override void PutBack(KivoDressItemHolder item) => PutOn([item.id]);

    public void PutOn(IEnumerable<string> ids) => Try(() => Role.Dress.AddDressItem(ids));

    protected override bool GiveBack(KivoDressItemHolder item)
    {
        Try(() => Role.Dress.RemoveDressItem(item.id));
        return true;
    }

    /// <summary>Takes back all that was tried on since the opening, or since the last <see cref="Store"/>.</summary>
    public void Restore()
    {
        if (Role.Live() is not null && IsChanged)
            Role.Dress.ChangeOutfit(kept, ApplyCoatRules);
    }

    /// <summary>Makes what she wears the outfit of the player's character, and saves. Lent clothes stay on her, and are not kept.</summary>
    public virtual void Store()
    {
        kept = Outfit;
        Game.Together(() =>
        {
            Game.CharacterUnit.SelectEmployeeBean.roleCurDressIds = Own;
            Role.Dress.RecordDressItems();
            Game.SaveState();
        });
    }

    void Try(Action change)
    {
        bool records = Role.IsDressRecordActive;
        Role.IsDressRecordActive = false;
        change();
        Role.Dress.AddDressItem(fillers.For(Pieces.ConvertAll(item => item.CategoryID)));
        ApplyCoatRules();
        Role.IsDressRecordActive = records;
    }

    void ApplyCoatRules() => Game.CharacterUnit.DealRoleDress(Role, fillers.CoatIsTop);
}
