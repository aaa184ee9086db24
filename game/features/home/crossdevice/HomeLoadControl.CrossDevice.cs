namespace Hemline;

// The question which save to keep, when another computer has stored one.
public sealed partial class HomeLoadControl
{
    /// <summary>A change that comes while something else has the screen waits for the next round of greetings.</summary>
    void OnDataChangeHandler()
    {
        if (IsIdle)
            CheckCdpChange();
    }

    bool CheckCdpChange()
    {
        if (CDPControl.Instance is not { } control)
            return false;
        KivoNative.Log(
            $"CDP IsSyncEnabled: {control.IsSyncEnabled}, IsDataUpdated: {control.IsDataUpdated}"
        );
        if (!control.IsDataUpdated)
            return false;
        GameGLDtoCDP.instance.ReceiveData(OnEnterInterent);
        return true;
    }
}
