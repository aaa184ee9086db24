/*
 * Fills the cheat page named Home with rows that open popups, start a designer's visit or change
 * saved values. Each row joins a key and a description to a handler wrapped in Silent; a handler
 * whose row has a CheatField reads the value as words[0].
 */
namespace Hemline;

/// <summary>These rows open the parts of the home screen that no button leads to.</summary>
sealed class HomeCheats : Cheats
{
    public override CheatPage Page => new("Home");

    public override IEnumerable<Cheat> Rows =>
        [
            new("BtnClient", "Look at every client", Silent(_ => PreviewClients())),
            new("Designer", "A designer visits", Silent(_ => InviteDesigner())),
            new("MissionDialog", "Talk in two-sided bubbles", Silent(_ => TalkInBubbles())),
            new(
                "CountAchievement",
                "Count a deed, with news for the toast",
                Silent(CountAchievement),
                new CheatField("kind", nameof(AchievementType.NormalMission))
            ),
            new("Region", "Choose a region", Silent(ChooseRegion), new CheatField("code", "de")),
            new(
                "AskNotifications",
                "Ask for leave to notify",
                Silent(_ => PrevNotificationPanel.Create(() => Log.Plain("notifications: asked")))
            ),
            new(
                "AskRating",
                "Pretend a shop: the second visit asks for a rating",
                Silent(AskRating),
                CheatField.OneOf(["on", "off"])
            ),
        ];

    static void PreviewClients()
    {
        ClosePanel();
        PreviewClientPopupView.Create();
    }

    static void InviteDesigner()
    {
        // Refuses before the panel is closed. A missing InherentControl is refused as well as one
        // that is leaving.
        if (InherentControl.Control is not { IsLeaving: false })
            throw new CheatRefusal("ERROR : a designer visits only the idle home screen");
        ClosePanel();
        DesignerControl.StartDesign(new DesignerData().DesignerCharacterDatas[0]);
    }

    /// <summary>
    /// The talk is a chain of callbacks: the mark leads to Greet, Greet to Ask, and Ask to End. End
    /// removes the dialog whether the answer was yes or no; leaving the chain earlier would leave
    /// it standing.
    /// </summary>
    static void TalkInBubbles()
    {
        ClosePanel();
        var dialog = MissionDialog.Instance(KivoMainController.Canvas_UI!);
        dialog.ShowMark(_ => Greet(), true);

        void Greet() =>
            dialog.ShowNextDialog(true, "I need a dress by tonight.", "Maren", _ => Ask(), 0);

        void Ask() =>
            dialog.ShowCheckDialog(
                false,
                "Would you dare to wear red?",
                "You",
                "Yes",
                "No",
                End,
                0
            );

        static void End(bool answer)
        {
            Log.Plain($"mission dialog: {answer}");
            MissionDialog.DestroySelf();
        }
    }

    /// <summary>
    /// The word has to match a name in AchievementType, capitals included, such as NormalMission;
    /// Enum.Parse throws on an unknown name. The progress is saved at once.
    /// </summary>
    static void CountAchievement(string[] words) =>
        Game.AchievementUnit.ChangeProgress(Enum.Parse<AchievementType>(words[0]), "", save: true);

    /// <summary>
    /// The handler is attached after Create has returned, so it hears choices made from then on,
    /// and it only logs them.
    /// </summary>
    static void ChooseRegion(string[] words) =>
        MBRegionPopup.Create(words[0]).OnSetRegion = static code => Log.Plain($"region: {code}");

    static void AskRating(string[] words)
    {
        // The word off stores 0 and any other word stores 1. Saving at once keeps the choice for
        // the next start.
        Settings.Set(DesktopProvider.ShopKey, words[0] == "off" ? 0 : 1);
        Settings.Save();
    }
}
