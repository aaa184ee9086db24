/*
 * Names gestures as single bits, so that one value can hold several, with ready unions for each
 * group.
 */
namespace Hemline;

[Flags]
public enum KivoGestureType
{
    None = 0,
    Tap = 1,
    Drag = 2,
    Swipe = 4,
    Pinch = 256,
    TwoFingerDrag = 512,
    FingerDown = 65536,
    FingerUp = 131072,
    All_SingleTouch = Tap | Drag | Swipe,
    All_MultiTouch = Pinch | TwoFingerDrag,
    All_FingerEvent = FingerDown | FingerUp,
    All = All_SingleTouch | All_MultiTouch | All_FingerEvent,
}
