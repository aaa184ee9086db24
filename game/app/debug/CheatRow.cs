/*
 * Turns one cheat into a row of the panel. Show makes one control per field, a button with a sheet
 * of choices where the field has choices and a text input otherwise. Both are IWorded, so the run
 * button can treat them alike.
 */
namespace Hemline;

/// <summary>One cheat on the panel: what it does, its name for tours, its fields, and the button that does it.</summary>
sealed class CheatRow : Component
{
    [Bind]
    Label title = null!,
        command = null!;

    [Bind]
    Node fields = null!;

    [Bind]
    Button run = null!;

    public void Show(Cheat cheat, DebugChoices choices, Action<string[]> act)
    {
        Node.Name = command.Value = cheat.Name;
        title.Value = cheat.Title;
        // The list has to be made here: left lazy, the query would instantiate new controls at
        // each click. The words themselves are read only at the click, in the order of the fields,
        // so act gets what stands there then.
        var words = cheat
            .Fields.Select(field =>
                field.Choices.Length > 0 ? Choice(field, choices) : Typed(field)
            )
            .ToList();
        run.Click = () => act([.. words.Select(static word => word.Value)]);
    }

    IWorded Typed(CheatField field)
    {
        var made = KivoLoad.Instantiate("CheatNumber", fields)!;
        made.Find("hint")!.Get<Label>()!.Value = field.Hint;
        var input = made.FirstBelow<TextInput>()!;
        input.Node.Name = field.Hint;
        input.Value = field.Value;
        return input;
    }

    IWorded Choice(CheatField field, DebugChoices choices)
    {
        var button = KivoLoad.Instantiate<Button>("DebugChoice", fields)!;
        button.Value = field.Value;
        button.Click = () =>
            choices.Ask(field.Choices, button.Value, chosen => button.Value = chosen);
        return button;
    }
}
