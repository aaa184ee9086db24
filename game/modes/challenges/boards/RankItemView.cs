using SkiaSharp;

namespace Hemline;

/// <summary>Somebody on a board.</summary>
/// <param name="Portrait">The name of a rival's picture. The player has none: her own portrait is shown.</param>
public sealed record RankSeat(int Place, string Name, int Score, string? Portrait)
{
    public bool IsMe => Portrait is null;

    public static RankSeat Of(GameGLDRoleProfileData who) =>
        new(
            who.Ranking,
            who.ShownName,
            who.OotdRankScore,
            who.RoleKey == GameGLDControl.Instance?.MainRoleKey ? null : who.RankIconAssetPath
        );
}

/// <summary>One place of a board: number, portrait, name and score, and on the challenges' boards the gift that the place wins.</summary>
public sealed class RankItemView : GameView
{
    static readonly SKColor[] medals =
    [
        new(0xFFFFCB52),
        new(0xFFD5D9E4),
        new(0xFFF2B184),
        SKColors.Transparent,
    ];

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    PlayerNickNameChangeSignal? NickNameChangeSignal;

    [Bind]
    Panel m_ContentRoot = null!,
        m_RankBg = null!;

    [Bind]
    RawPicture m_Icon = null!;

    [Bind]
    Label m_TextName = null!,
        m_TextScore = null!,
        m_TextRank = null!;

    [Bind]
    Image m_BtnGift = null!;

    [Bind]
    Node m_BtnChangeName = null!,
        m_GlowRoot = null!;

    bool isMe;

    /// <summary>Tells analytics of a tap on the button beside her name, where the board counts those.</summary>
    public Action? Renaming;

    public int Place { get; private set; }
    public Node Gift => m_BtnGift.Node;

    /// <summary>Each of the first three places has a gift of its own, and all others share the fourth.</summary>
    public static int Tier(int place) => Math.Clamp(place, 1, medals.Length);

    protected override void AddListeners() => Listen(NickNameChangeSignal, OnChangeNameHandler);

    public void SetData(RankSeat seat, RankList board)
    {
        isMe = seat.IsMe;
        m_TextName.Value = seat.Name;
        m_TextScore.Icon = board.ScoreIcon;
        Gift.Active = board.ShowsGifts;
        m_BtnChangeName.Active = isMe && board.Renames;
        if (seat.Portrait is { } portrait)
            m_Icon.Picture = ResourceManager.Load<Picture>(portrait);
        else
        {
            m_Icon.Texture = GlobalData.roleAvatar.Live();
            Engine.Stored.Views.Main.Wear(m_ContentRoot, "row mine");
            KivoLoad.Instantiate(
                "ootdSelfRankPartical",
                m_GlowRoot,
                KivoLoad.TransStayOption.Local
            );
        }
        ChangeScoreText(seat.Score);
        ChangeRankText(seat.Place);
    }

    public void ChangeRankText(int place)
    {
        Place = place;
        m_TextRank.Value = Figures.Plain(place);
        m_RankBg.Colour = medals[Tier(place) - 1];
        KivoSprite.SetSprite(m_BtnGift, $"rank_gift_{Tier(place)}");
    }

    public void ChangeScoreText(int score) => m_TextScore.Value = Figures.Plain(score);

    void ChangeName()
    {
        Renaming?.Invoke();
        ChangeNamePanel.Create();
    }

    void OnChangeNameHandler(string name)
    {
        if (isMe)
            m_TextName.Value = name;
    }
}
