namespace Hemline.Spare;

/// <summary>For games that load scenes in a way of their own, such as with an <see cref="AdditiveSceneLoaderTask"/>.</summary>
public static class SceneManagerExtensions
{
    extension(SceneManager scenes)
    {
        /// <summary>The newest switch that is not over. The next one waits for it.</summary>
        public ISceneLoaderTask? PendingLoadTask
        {
            get => scenes.Pending;
            set => scenes.Pending = value;
        }

        /// <summary>The share of a load after which its scene may show.</summary>
        public float additiveLoaderWatermark => .9f;

        /// <summary>Seconds that it still waits then.</summary>
        public float additiveLoaderDelay => 1;
    }
}
