namespace Hemline;

/// <summary>A sheet of words to pick one from. A tap beside it picks none.</summary>
sealed class DebugChoices : Component
{
    [Bind]
    Node grid = null!;

    public void Ask(IEnumerable<string> words, string present, Action<string> answer)
    {
        Node.Active = true;
        grid.RemoveAllChildren();
        foreach (string word in words)
        {
            var button = KivoLoad.Instantiate<Button>("DebugChoice", grid)!;
            button.Value = word;
            if (word == present)
                button.Icon = Resources.Load<Picture>("check");
            button.Click = () =>
            {
                OnClose();
                answer(word);
            };
        }
    }

    void OnClose() => Node.Active = false;
}
