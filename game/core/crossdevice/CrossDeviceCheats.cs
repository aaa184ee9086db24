/*
 * Lets a tester play two computers on one: name a folder for the store, switch sharing on or off,
 * plant a foreign save, and look into the store. Each row joins its input fields to a handler,
 * which reads the typed words by position. The folder must be named first, because Plant refuses
 * to work while it is empty.
 */
namespace Hemline;

/// <summary>Switches the cross-device save on, which no screen does, and plays another computer.</summary>
public sealed class CrossDeviceCheats : Cheats
{
    public static readonly CheatPage Online = new(nameof(Online));

    public override CheatPage Page => Online;

    public override IEnumerable<Cheat> Rows =>
        [
            new(
                "CdpFolder",
                "Share saves through a folder",
                Silent(UseFolder),
                new CheatField("folder", "crossdevice")
            ),
            new(
                "CdpSync",
                "Share saves",
                Silent(static words => Get<CDPControl>().IsSyncEnabled = words[0] == "on"),
                CheatField.OneOf(["on", "off"])
            ),
            new(
                "CdpPlant",
                "Plant another computer's save",
                Silent(Plant),
                new("level", "5"),
                new("cash", "4321")
            ),
            new(
                "CdpStore",
                "Read and write the shared store",
                Silent(static _ => GameGenericPopupBase.ShowPopup(nameof(CDPDebugPanel)))
            ),
        ];

    /// <summary>
    /// The cast throws when the bridge is not the desktop one, so naming a folder and planting work
    /// only there.
    /// </summary>
    static DesktopCrossDevice Store => ((DesktopProvider)ZUZUMgr.Instance.Bridge).CrossDevice;

    static void UseFolder(string[] words) => Store.Folder = words[0];

    /// <summary>The save is this career, but at the beginning of another level and with other cash.</summary>
    static void Plant(string[] words)
    {
        if (Store.Folder == "")
            throw new CheatRefusal("ERROR : name a folder first");
        int level = Number(words[0], "ERROR : no such level", 1, Game.RoleProfileUnit.MaxLevel);
        // GetCurData shares its lists with the career; the copy cuts that tie, so the planted save
        // cannot change the running game.
        var save = Json.Copy(GameGLDtoCDP.instance.GetCurData());
        save.cash = Number(words[1], "ERROR : please input a number");
        save.CurMissionBeans = [];
        // For level 5, orders that need level 4 or less get an entry and those of level 5 get
        // none. The covers below follow the same limit.
        save.QueueProgress = GLDSync
            .NormalMission.data.Where(row => row.needLevel < level)
            .ToDictionary(
                static row => row.MissionID,
                static row => new MissionProgressBean(row.MissionID)
            );
        save.CoverProgress = [.. StoredSave.CoversBelow(level)];
        // The save is written as JSON twice: once as the text inside the wrapper, then again with
        // the wrapper's header around it.
        Store.Plant(
            CDPControl.REMOTE_DATA_KEY,
            Json.Write(CDPControl.NewSave(Json.Write(save), "another computer"))
        );
    }
}
