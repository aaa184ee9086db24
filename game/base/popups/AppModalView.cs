namespace Hemline;

/// <summary>
/// The root of a popup: closed, opening, open or closing. Here both transitions take no time;
/// subclasses stretch them over an animation.
/// </summary>
public class AppModalView : Component
{
    public enum States
    {
        Closed,
        Opening,
        Open,
        Closing,
    }

    bool isInBackground;

    /// <summary>Opening has begun.</summary>
    public event Action OpenEvent = static () => { };
    public event Action OpenCompleteEvent = static () => { };
    public event Action CloseCompleteEvent = static () => { };

    public States State { get; private set; }
    public bool IsOpen => State != States.Closed;

    public void Open()
    {
        if (State is States.Opening or States.Open)
            return;
        Node.Active = true;
        State = States.Opening;
        OpenEvent();
        OnOpen();
    }

    public void Close()
    {
        if (State == States.Closing)
            return;
        bool atOnce = State == States.Opening || isInBackground;
        State = States.Closing;
        if (atOnce)
            OnCloseComplete();
        else
            OnClose();
    }

    protected virtual void OnOpen() => OnOpenComplete();

    protected virtual void OnOpenComplete()
    {
        State = States.Open;
        OpenCompleteEvent();
    }

    protected virtual void OnClose() => OnCloseComplete();

    protected virtual void OnCloseComplete()
    {
        State = States.Closed;
        Node.Active = false;
        CloseCompleteEvent();
    }

    /// <summary>Another popup covers this one. A close under way ends now.</summary>
    public virtual void MoveToBackground()
    {
        if (State == States.Closing)
        {
            OnCloseComplete();
            return;
        }
        isInBackground = true;
        Node.Rest();
    }

    public virtual void RetunToForeground()
    {
        if (State == States.Closing)
            return;
        isInBackground = false;
        Node.Active = true;
    }
}
