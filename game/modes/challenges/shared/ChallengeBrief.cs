namespace Hemline;

/// <summary>What stands beside the figure while she is dressed for a challenge: its name, its requests, and the styles that count double.</summary>
public sealed class ChallengeBrief : Component
{
    [Bind]
    Image picture = null!;

    [Bind]
    Label _missionName = null!,
        _requirmentText = null!,
        _missionText = null!;

    [Bind]
    List<ChallengeRequestItemView> _requestItems = [];

    [Bind]
    Node m_LabelRoot = null!;

    [Bind]
    List<StyleLabel> m_Label = [];

    /// <summary>The bubbles that were not content at the last look.</summary>
    public List<ChallengeRequestItemView> Open { get; private set; } = [];

    /// <summary>A line for developers, in a label that only they see.</summary>
    public string DebugText
    {
        set => _missionText.Value = value;
    }

    public void Show(ChallengeMission challenge)
    {
        var row = challenge.Row!;
        KivoSprite.SetSprite(picture, row.ImageName);
        _missionName.Value = Language.Quoted(challenge.Name);
        _requirmentText.Value = Language.Get(row.RequirmentDesc);
        _missionText.Node.Active = GameGlobalData.IsDebugUiVisible;
        DebugText = challenge.MissionID;
        _requestItems.ShowEach(row.RequestBeans, static (bubble, wish) => bubble.SetData(wish));
        var styles = (row as OutfitConfigData)?.StyleIds ?? [];
        m_LabelRoot.Active = styles.Count > 0;
        StyleLabel.ShowAll(m_Label, styles);
    }

    /// <summary>Every bubble judges the pieces and shows what it finds.</summary>
    public void Judge(List<KivoDressItemHolder> worn, bool isAccStep, bool isManualCheck) =>
        Open = _requestItems.FindAll(bubble =>
            bubble.Node.Active && !bubble.CheckState(worn, isAccStep, isManualCheck)
        );
}
