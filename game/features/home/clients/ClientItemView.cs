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

    GameGLDClientBean m_Bean = null!;
    string m_ClientDesc = "";
    float m_OriginBgHeight;
    int m_SplitIndex = EnglishLetters;
    bool m_IsUnfold,
        m_IsLock,
        m_IsPhoneShaking;

    float TextWidth => m_IsLock ? LockedTextWidth : OpenTextWidth;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_OriginBgHeight = Node.Box!.Height;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(InherentData.ClientItemClick, OnItemClickHandler);
    }

    public void setData(GameGLDClientBean client)
    {
        m_Bean = client;
        Node.Name = client.ClientID;
        m_NameText.Value = client.ClientName;
        m_IsLock = GLDControl.RoleProfileUnit.GetMainRoleFansLevel() < client.LevelUnlock;
        m_LockParent.Active = m_IsLock;
        m_FoldSign.Active = !m_IsLock;
        m_LevelUnlockText.Value = $"{Language.Get("game_txt_common_lvl")} {client.LevelUnlock}";
        m_IconBg.Picture = ResourceManager.Load<Picture>(client.GetClientImage(2));
        m_AvatarImage.Picture = ResourceManager.Load<Picture>(client.GetClientImage(1));
        m_DescText.Node.Box!.Width = TextWidth;
        m_SplitIndex =
            (KivoLanguageSetting.Language == KivoLanguage.English ? EnglishLetters : OtherLetters)
            + (m_IsLock ? 0 : LettersWithoutLock);
        m_ClientDesc = Language.Get(client.ClientDescription);
        UpdateLayout();
    }

    /// <summary>Ends with a whole word, unless that leaves hardly anything.</summary>
    string Beginning()
    {
        if (m_ClientDesc.Length <= m_SplitIndex)
            return m_ClientDesc;
        int end = m_ClientDesc.LastIndexOf(' ', m_SplitIndex);
        return m_ClientDesc[..(end > m_SplitIndex / 2 ? end : m_SplitIndex)];
    }

    void UpdateLayout()
    {
        m_DescText.Value = m_IsUnfold ? m_ClientDesc : Beginning() + " ...";
        m_FoldSign.Turn = new(0, 0, m_IsUnfold ? 180 : 0);
        float height = m_IsUnfold
            ? m_DescText.Measure(TextWidth).Y + m_OriginBgHeight / 2
            : m_OriginBgHeight;
        Tween.Cancel(Node);
        Tween
            .Height(Node, MathF.Max(LeastHeight, height), FoldSeconds)
            .Ease(m_IsUnfold ? Ease.BackOut : Ease.CircOut);
    }

    protected override void OnClick()
    {
        base.OnClick();
        if (m_IsLock)
        {
            OnShake(m_LockIcon);
            KivoAudio.PlaySound(KivoAudioID.Lock_Item_Click_106);
            return;
        }
        KivoAudio.PlaySound(KivoAudioID.Button_Click_01);
        InherentData.ClientItemClick.Dispatch(m_Bean);
        m_IsUnfold = !m_IsUnfold;
        UpdateLayout();
    }

    void OnItemClickHandler(GameGLDClientBean tapped)
    {
        if (!m_IsUnfold || tapped.ClientID == m_Bean.ClientID)
            return;
        m_IsUnfold = false;
        UpdateLayout();
    }

    void OnShake(Node icon)
    {
        if (m_IsPhoneShaking)
            return;
        m_IsPhoneShaking = true;
        Moves.Refuse(icon).Done(() => m_IsPhoneShaking = false);
    }
}
