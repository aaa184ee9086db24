/*
 * Passes each of these names on to an existing member and keeps no state, so both names see the
 * same value.
 */
namespace Hemline.Spare;

/// <summary>Members that games may know by other names.</summary>
public static class OtherNames
{
    extension(KivoGenericPopupBase popup)
    {
        public bool IgnoreTimeScale
        {
            get => popup.m_IgnoreTimeScale;
            set => popup.m_IgnoreTimeScale = value;
        }
    }

    extension(KivoScrollControl list)
    {
        public void UpdateGridNoAnction() => list.InitSize();
    }

    /// <summary>
    /// The block names a type and no receiver, so its members are static and are called on
    /// KivoLocalization itself.
    /// </summary>
    extension(KivoLocalization)
    {
        public static Func<string, string?> loadFunction
        {
            get => KivoLocalization.Source;
            set => KivoLocalization.Source = value;
        }

        public static bool localizationHasBeenSet => KivoLocalization.IsDictionaryLoaded;
    }
}
