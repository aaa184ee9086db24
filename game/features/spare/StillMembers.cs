namespace Hemline.Spare;

/// <summary>Members for whoever expects them. They have nothing to do.</summary>
public static class StillMembers
{
    extension(GameView screen)
    {
        /// <summary>A price in energy keeps its colour. Whoever has too little is told at the tap.</summary>
        public void UpdateEnergyColor() { }
    }

    extension(MBButtonLockState padlock)
    {
        /// <summary>The padlock hangs still, also when it is tapped.</summary>
        public void PlayLockAnimation() { }
    }

    extension(HomeCameraFollow camera)
    {
        /// <summary>Two fingers turn the camera at any time. There is no mode for it.</summary>
        public bool TwistMode => false;
    }

    extension(VoucherPackPopup)
    {
        /// <summary>A tester's pack would hold nothing, so none opens.</summary>
        public static void DebugCreate(int count) { }
    }
}
