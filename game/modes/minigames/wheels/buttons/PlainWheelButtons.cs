namespace Hemline;

/// <summary>The wheels' button for a screen without the column of events. No screen holds one at present.</summary>
public sealed class GameSpinWheelUIButtonControl : GameView
{
    [Inject]
    GameGLDControl GLDControl = null!;

    WheelFaces Faces => Node.Get<WheelFaces>()!;

    protected override void Start()
    {
        base.Start();
        if (IsRegistered)
            Refresh();
    }

    void Refresh()
    {
        var day = new WheelDay(GLDControl);
        Node.Find("face")!.Active = day.HasDailyWheel;
        Node.Box!.Ignored = !day.HasDailyWheel;
        if (day.HasDailyWheel)
            Faces.SetSaleTime(day);
        Tween.Call(this, 1, Refresh);
    }

    void OnButtonClick() => Faces.Open();
}

/// <summary>The same for the golden wheel of the store group Z.</summary>
public sealed class GameSpinWheelZUIButtonConbtrol : Component
{
    public KivoStoreID m_StoreID = KivoStoreID.Wheel;

    protected override void Start() => Node.Active = GameGlobalData.IAP_Z;

    void OnButtonClick() => GamePremiumWheelZPopup.Create(m_StoreID);
}
