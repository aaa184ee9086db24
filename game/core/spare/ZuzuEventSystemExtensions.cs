using System.Collections;

namespace Hemline.Spare;

public static class ZuzuEventSystemExtensions
{
    extension(ZuzuEventSystem events)
    {
        /// <summary>The publisher's side sends its messages to this name.</summary>
        public string Name => NativeNames.EventSystem;

        /// <summary>The event system tells nothing to analytics, so it keeps none.</summary>
        public void SetAnalyticsDelegate(ZuzuAnalyticsService? analytics) { }

        /// <summary>The routine outlives every scene.</summary>
        public Routine StartRoutine(IEnumerator steps) =>
            GameApplication.Instance.StartRoutine(steps);
    }
}
