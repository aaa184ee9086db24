namespace Hemline.Spare;

/// <summary>Makes another part blink.</summary>
public sealed class UIAutoActive : Component
{
    public Node? targetAnimObj;
    public float timeDuration = 1;
    public float delayTime;
    public bool stopEffect;

    double timeRecord;

    /// <summary>True holds the part shown; false hides it and lets it blink again.</summary>
    public void ShowEffect(bool show)
    {
        stopEffect = show;
        targetAnimObj.Live()?.Active = show;
        timeRecord = show ? World.Time + delayTime : 0;
    }

    protected override void Start() => timeRecord = World.Time + delayTime;

    protected override void OnUpdate()
    {
        if (stopEffect || timeRecord >= World.Time || targetAnimObj.Live() is not { } target)
            return;
        target.Active = !target.Active;
        timeRecord = World.Time + timeDuration;
    }
}
