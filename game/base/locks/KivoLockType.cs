/*
 * Names the kinds of lock; RvButtonStateControl offers a video only for RV.
 */
namespace Hemline;

public enum KivoLockType
{
    Non = 0,
    RV = 1,
    Gold = 3,
    Level = 4,
}
