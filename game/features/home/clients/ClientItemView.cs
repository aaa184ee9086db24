/*
 * Fills the row of one client and folds or unfolds her description. setData has to run before any
 * tap, since the layout, the tap and the signal handler all read the bean, the lock state and the
 * folded length that it stores. A tap on an open client dispatches ClientItemClick and then flips
 * this row; other rows that hear the signal fold themselves if they are unfolded. Each change of
 * state ends in UpdateLayout, which sets text, arrow and height together.
 */
namespace Hemline;

/// <summary>One client in the book. A tap unfolds what is known of her, unless her level is still to come.</summary>
public sealed class ClientItemView : KivoUINormalButton
{
    const float LeastHeight = 135,
        FoldSeconds = .3f,
        OpenTextWidth = 291,
        LockedTextWidth = 233;

    /// <summary>How many letters of a folded description show. An open client has more room, as no lock stands beside her.</summary>
    const int EnglishLetters = 25,
        OtherLetters = 15,
        LettersWithoutLock = 5;

    [Inject]
    InherentData InherentData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    Label m_NameText = null!,
        m_DescText = null!,
        m_LevelUnlockText = null!;

    [Bind]
    RawPicture m_AvatarImage = null!,
        m_IconBg = null!;

    [Bind]
    Node m_LockParent = null!,
        m_LockIcon = null!,
        m_FoldSign = null!;

    GameGLDClientBean bean = null!;
    string clientDesc = "";
    float originBgHeight;
    int foldedLength = EnglishLetters;
    bool isUnfolded,
        isLocked,
        isPhoneShaking;

    float TextWidth => isLocked ? LockedTextWidth : OpenTextWidth;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Read before any tween touches the box, since both the folded and the unfolded height are
        // worked out from it later.
        originBgHeight = Node.Box!.Height;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(InherentData.ClientItemClick, OnItemClickHandler);
    }

    public void setData(GameGLDClientBean client)
    {
        bean = client;
        Node.Name = client.ClientID;
        m_NameText.Value = client.ClientName;
        // A level equal to LevelUnlock already opens her: at 5 with 5 needed the row is open, at 4
        // it is locked.
        isLocked = GLDControl.RoleProfileUnit.GetMainRoleFansLevel() < client.LevelUnlock;
        m_LockParent.Active = isLocked;
        m_FoldSign.Active = !isLocked;
        m_LevelUnlockText.Value = $"{Language.Get("game_txt_common_lvl")} {client.LevelUnlock}";
        m_IconBg.Picture = ResourceManager.Load<Picture>(client.GetClientImage(2));
        m_AvatarImage.Picture = ResourceManager.Load<Picture>(client.GetClientImage(1));
        m_DescText.Node.Box!.Width = TextWidth;
        // Gives 25 letters for a locked client and 30 for an open one in English, 15 and 20 in
        // other languages. It depends on isLocked, so that must be settled first.
        foldedLength =
            (KivoLanguageSetting.Language == KivoLanguage.English ? EnglishLetters : OtherLetters)
            + (isLocked ? 0 : LettersWithoutLock);
        clientDesc = Language.Get(client.ClientDescription);
        UpdateLayout();
    }

    /// <summary>Ends with a whole word: the last one that has room or, where that leaves hardly anything, the one after it.</summary>
    string Beginning()
    {
        if (clientDesc.Length <= foldedLength)
            return clientDesc;
        // The search runs backwards from index foldedLength itself, so a word that ends exactly at
        // the limit is kept whole. The length test above keeps that index inside the text.
        int end = clientDesc.LastIndexOf(' ', foldedLength);
        // With a limit of 30, a last blank at 15 or earlier, or none at all, sends the search
        // forward, and the text may then run past the limit.
        if (end <= foldedLength / 2)
            end = clientDesc.IndexOf(' ', foldedLength);
        return clientDesc[..(end > 0 ? end : foldedLength)]; // some languages write without blanks
    }

    void UpdateLayout()
    {
        m_DescText.Value = isUnfolded ? clientDesc : Beginning() + " ...";
        m_FoldSign.Turn = new(0, 0, isUnfolded ? 180 : 0);
        float height = isUnfolded
            ? m_DescText.Measure(TextWidth).Y + originBgHeight / 2
            : originBgHeight;
        // A second tap within the fold time would otherwise leave two tweens pulling at the same
        // height.
        Tween.Cancel(Node);
        Tween
            .Height(Node, MathF.Max(LeastHeight, height), FoldSeconds)
            .Ease(isUnfolded ? Ease.BackOut : Ease.CircOut);
    }

    protected override void OnClick()
    {
        base.OnClick();
        if (isLocked)
        {
            OnShake(m_LockIcon);
            KivoAudio.PlaySound(KivoAudioID.Lock_Item_Click_106);
            return;
        }
        KivoAudio.PlaySound(KivoAudioID.Button_Click_01);
        InherentData.ClientItemClick.Dispatch(bean);
        isUnfolded = !isUnfolded;
        UpdateLayout();
    }

    void OnItemClickHandler(GameGLDClientBean tapped)
    {
        // The row hears its own signal too, before OnClick flips isUnfolded. Without the id test
        // an unfolded row would fold here and be unfolded again by that flip.
        if (!isUnfolded || tapped.ClientID == bean.ClientID)
            return;
        isUnfolded = false;
        UpdateLayout();
    }

    void OnShake(Node icon)
    {
        // Taps during a shake are dropped until Done clears the flag, so shakes never pile up on
        // the icon.
        if (isPhoneShaking)
            return;
        isPhoneShaking = true;
        Moves.Refuse(icon).Done(() => isPhoneShaking = false);
    }
}
