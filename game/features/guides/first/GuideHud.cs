using System.Numerics;

namespace Hemline;

/// <summary>The parts of the home screen that the tutorial shows one by one.</summary>
public enum UIProp
{
    Avatar,
    Catalogs,
    Energy,
    Level,
    Cash,
    Brand,
    Mission,
    Phone,
    FesCurrency,
    Gem,
}

/// <summary>The tutorial's own copy of the home screen. All its parts start outside the window, and slide in when their turn has come.</summary>
public sealed class GuideHud : Component
{
    public const float Seconds = .25f;
    static readonly Vector2 Up = new(0, 250),
        Right = new(350, 0),
        Left = new(-600, 0);

    [Bind]
    Node m_AvatarCt = null!,
        m_EnergyCt = null!,
        m_CashCt = null!,
        m_BrandCt = null!,
        m_MissionCt = null!,
        m_PhoneCt = null!,
        m_FesCurrencyCt = null!,
        m_GemCt = null!;

    /// <summary>Each part with its way out. At home its offset is zero.</summary>
    Dictionary<UIProp, (Node Part, Vector2 Away)> parts = [];

    protected override void OnCreated()
    {
        parts = new()
        {
            [UIProp.Avatar] = (m_AvatarCt, Up),
            [UIProp.Energy] = (m_EnergyCt, Up),
            [UIProp.Cash] = (m_CashCt, Up),
            [UIProp.FesCurrency] = (m_FesCurrencyCt, Up),
            [UIProp.Gem] = (m_GemCt, Up),
            [UIProp.Brand] = (m_BrandCt, Right),
            [UIProp.Phone] = (m_PhoneCt, Right),
            [UIProp.Mission] = (m_MissionCt, Left),
        };
        foreach (var (part, away) in parts.Values)
            part.Box!.Offset = away;
        m_FesCurrencyCt.Active = GameGlobalData.IsFestivalBarEnable;
    }

    /// <summary>The portrait and the level are one bar, which belongs to the shop.</summary>
    public void ChangeProp(UIProp prop, bool shown)
    {
        if (prop is UIProp.Avatar or UIProp.Level)
            World.First<HomeLevelBar>()?.Slide(shown);
        if (!parts.TryGetValue(prop, out var slide))
            return;
        Tween.Cancel(slide.Part);
        Tween
            .Anchored(slide.Part, shown ? default : slide.Away, Seconds)
            .Ease(shown ? Ease.CubicOut : Ease.CubicIn);
    }

    public void ChangeAll(bool shown)
    {
        foreach (var prop in Enum.GetValues<UIProp>())
            ChangeProp(prop, shown);
    }
}
