namespace Hemline.Spare;

public static class KVGuideCircleExtensions
{
    extension(KVGuideCircle guide)
    {
        /// <summary>Changes nothing: a circle that is asked for always shows. Its arrow can be left out.</summary>
        public void SetCircleEnable(bool enable) { }
    }
}
