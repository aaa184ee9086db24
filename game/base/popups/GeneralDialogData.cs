namespace Hemline;

/// <summary>What the general dialog shows: an empty title, message or picture is left out.</summary>
public sealed class GeneralDialogData
{
    public string title = "Title";
    public string message = "Message";
    public string imageTemplatePath = "";
    public bool hasCloseButton = true;
    public List<BasicDialogButtonData> buttons = [];
}

public class BasicDialogButtonData(string caption = "Caption")
{
    public string caption = caption;

    public virtual void Dispatch() { }
}

public sealed class DialogButtonData(string caption, Action? action)
    : BasicDialogButtonData(caption)
{
    public override void Dispatch() => action?.Invoke();
}
