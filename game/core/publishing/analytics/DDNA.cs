namespace Hemline;

/// <summary>The events that many screens send, in one line each. A place is a <see cref="DDNASceneName"/> or a text.</summary>
public static class DDNA
{
    public static void Send(DDNAType kind, Dictionary<string, object?>? values = null) =>
        KivoSignals.GameDDNASingle.Dispatch(kind, values ?? []);

    /// <summary>Until somebody says otherwise, the next scene is entered from this one.</summary>
    public static void SceneEntered(object scene)
    {
        Send(DDNAType.sceneEntered, new() { ["sceneName"] = scene.ToString() });
        DDNAView.SceneEnterSource = $"{scene}";
    }

    public static void SceneExit(object scene) =>
        Send(DDNAType.sceneExit, new() { ["sceneName"] = scene.ToString() });

    /// <summary>Reports popups that count as scenes of their own.</summary>
    public static void SceneChanged(object left, object entered)
    {
        SceneExit(left);
        SceneEntered(entered);
    }

    /// <param name="name">Of the item; its type unless it has one of its own.</param>
    public static void Achievement(string id, string type, int amount, string? name = null) =>
        Send(
            DDNAType.achievement,
            new()
            {
                ["achievementID"] = id,
                ["achievementName"] = id,
                ["itemType"] = type,
                ["itemName"] = name ?? type,
                ["itemAmount"] = amount,
            }
        );

    public static void TutorialStep(
        string tutorial,
        int id,
        string step,
        Dictionary<string, object?>? more = null
    ) =>
        Send(
            DDNAType.tutorialStep,
            new(more ?? [])
            {
                ["tutorialStepID"] = id,
                ["tutorialStepName"] = step,
                ["tutorialName"] = tutorial,
            }
        );

    public static void Click(string name, object place, string type = "button") =>
        Ui("click", name, place, type);

    public static void Impression(string name, object place, string type = "popUp") =>
        Ui("impression", name, place, type);

    /// <param name="more">Such as "missionID" or "missionBean".</param>
    public static void Ui(
        string action,
        string name,
        object place,
        string type,
        Dictionary<string, object?>? more = null
    ) =>
        Send(
            DDNAType.uiInteraction,
            new(more ?? [])
            {
                ["UIAction"] = action,
                ["UIName"] = name,
                ["UILocation"] = place.ToString(),
                ["UIType"] = type,
            }
        );

    /// <param name="more">Such as "missionID", "locationSource", "buttonSource" or "impressionTrigger".</param>
    public static void Transaction(
        DDNATransaction deal,
        Dictionary<string, object?>? more = null
    ) => Send(DDNAType.transaction, new(more ?? []) { ["data"] = deal });

    public static void RvImpression(object origin, string type) =>
        Video(DDNAType.rvImpression, origin, type);

    public static void RvWatched(object origin, string type) =>
        Video(DDNAType.rvWatched, origin, type);

    public static void PopUp(string name, object place, string button, bool isInitiator) =>
        Send(
            DDNAType.popUp,
            new()
            {
                ["isInitiator"] = isInitiator,
                ["popUpName"] = name,
                ["locationSource"] = place.ToString(),
                ["buttonSource"] = button,
            }
        );

    static void Video(DDNAType kind, object origin, string type) =>
        Send(kind, new() { ["rvOrigin"] = origin.ToString(), ["rvType"] = type });
}
