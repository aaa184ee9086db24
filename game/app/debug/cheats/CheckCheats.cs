/*
 * Cheats that enter a scene, print the translators' requests and leave a trace in the crash tools.
 * The scene field is a choice built from the table of scenes, or from the loading scene alone
 * while there is no start module. The two checks return their text as the answer, while entering a
 * scene has none.
 */
namespace Hemline;

sealed class CheckCheats : Cheats
{
    public override CheatPage Page => CheatPage.Checks;

    public override IEnumerable<Cheat> Rows =>
        [
            new(
                "Enter",
                "Enter a scene",
                Silent(Enter),
                CheatField.OneOf(Scenes.Select(static id => id.ToString()))
            ),
            new(
                nameof(CheckDressLanDesc),
                "Write out all requests for translators",
                CheckDressLanDesc
            ),
            new(nameof(CheckDressLockState), "Leave a note for crash reports", CheckDressLockState),
        ];

    /// <summary>Commands are listed before there is a table of scenes.</summary>
    static IEnumerable<KivoSceneID> Scenes =>
        KivoRoot.GetInstance<KivoStartModule>()?.SceneConfigDataDic.Keys ?? [KivoSceneID.Loading];

    static void Enter(string[] words)
    {
        // The name is parsed without regard to case, and a name outside the enum throws before the
        // panel closes.
        KivoMainController.EnterScene(Enum.Parse<KivoSceneID>(words[0], true));
        ClosePanel();
    }

    static string CheckDressLanDesc(string[] words) => GameMultiLanguageTool.ShowRequestDescText();

    static string CheckDressLockState(string[] words)
    {
        var (tools, note) = (
            Get<ICrashTools>(),
            $"On scene closing: {Host.Current.Scenes.Current?.Name}"
        );
        // The crash tools are written out before the note is added, so the logged text shows them
        // without this breadcrumb.
        string info = $"[OnSceneUnloadCrashTools] {note} crashTools : {Json.Write(tools)} ";
        Log.Error(info);
        tools.AddBreadCrumb(note);
        return info;
    }
}
