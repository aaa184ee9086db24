/*
 * Keeps the wheels' button in step with the day. The button's owner calls SetSaleTime again and
 * again; it advances the day, picks the face, and renews countdown and dot. The chosen face is
 * remembered, and Open and the key go by it.
 */
using System.Numerics;

namespace Hemline;

/// <summary>The three faces of the wheels' button (daily, golden, waiting) with its countdown and its dot. A tap opens the wheel that it shows.</summary>
public sealed class WheelFaces : Component, IKeyed
{
    const float DotScale = 1.2f,
        DotSeconds = .75f;

    [Bind]
    Button m_Button = null!;

    [Bind]
    Label m_TimeText = null!;

    [Bind]
    Node m_Countdown = null!,
        m_RedPoint = null!;

    /// <summary>
    /// Starts as None, so the first SetSaleTime sets the icon, and a tap before it opens nothing.
    /// </summary>
    WheelState face;

    string IKeyed.Key =>
        face switch
        {
            WheelState.Daily => "DailyWheel",
            WheelState.Gold => "PremiumWheel",
            _ => "NoneWheel",
        };

    public void Open() => WheelDoor.Open(face, DDNASceneName.home_scene);

    /// <summary>Begins the new day if it has come, and shows what the day offers.</summary>
    public void SetSaleTime(WheelDay day)
    {
        // Must come first: after midnight it turns a used-up day into a ready one, and the face is
        // read from that state.
        day.ResetSpinWheelState();
        Show(
            day.Data.SpinWheelState switch
            {
                WheelDay.DailyReady => WheelState.Daily,
                WheelDay.PremiumLeft => WheelState.Gold,
                _ => WheelState.Countdown,
            }
        );
        // Comes before ShowRedPoint, since it may light the dot that is drawn there.
        if (face == WheelState.Daily)
            day.RemindOfDailySpin();
        else if (face == WheelState.Countdown)
            m_TimeText.Value = day.UntilDailySpin.toCdLabel();
        ShowRedPoint(day.Data.SpinWheelRedPointActive);
    }

    void Show(WheelState state)
    {
        if (state == face)
            return;
        face = state;
        m_Countdown.Active = state == WheelState.Countdown;
        m_Button.Icon = ResourceManager.Load<Picture>(
            state switch
            {
                WheelState.Daily => "wheel",
                WheelState.Gold => "wheel_golden",
                _ => "wheel_waiting",
            }
        );
    }

    void ShowRedPoint(bool shown)
    {
        // Without this return, each refresh would restart the pulse.
        if (shown == m_RedPoint.Active)
            return;
        m_RedPoint.Active = shown;
        Tween.Cancel(m_RedPoint);
        // A cancelled pulse can leave the dot at any size up to 1.2, so it goes back to 1 first.
        m_RedPoint.Scale = Vector3.One;
        if (shown)
            Tween.Scale(m_RedPoint, DotScale, DotSeconds).PingPong();
    }
}
