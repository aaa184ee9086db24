/*
 * Passes the misspelt property on to DressRecordKey both ways, so the two names share one value.
 */
namespace Hemline.Spare;

public static class KivoRoleEntityExtensions
{
    extension(KivoRoleEntity role)
    {
        [Obsolete($"its name is misspelt: {nameof(KivoRoleEntity.DressRecordKey)}")]
        public string DressRecrodKey
        {
            get => role.DressRecordKey;
            set => role.DressRecordKey = value;
        }
    }
}
