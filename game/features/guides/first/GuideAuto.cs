namespace Hemline;

/// <summary>The way of a newcomer, up to her first own call.</summary>
sealed class GuideAuto : AutoPlay
{
    public override IEnumerable<string> Taps =>
        Game.FirstFlowUnit.isOver
            ? ["guide/btnPhone"]
            :
            [
                "Kivo2/select",
                "OK",
                "dress/bar",
                "casual_dress_002_002",
                "shoes/bar",
                "casual_shoes_004_005",
                "btnNextDress",
                "avatarQ0M1",
                "btnDeliveryNow",
                "special/cross",
            ];
}
