/*
 * Shows a dressed figure that walks to and fro, beside controls to try by hand: a text field with
 * an echo, a long list, a popup and flying pictures. Start builds the figure from a body and two
 * models, dress and shoes, and sets the walk going. GalleryCell calls PutOn when a piece is tapped
 * or dragged far enough.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The engine's own test scene.</summary>
sealed class Gallery : Component
{
    const int Rows = 200;
    const float Pace = 1.1f,
        Turn = .45f;

    [Bind]
    Node m_Walker = null!,
        m_Target = null!;

    [Bind]
    Button m_Throw = null!;

    [Bind]
    TextInput m_Field = null!;

    [Bind]
    Label m_Echo = null!,
        m_Worn = null!;

    [Bind]
    LoopList m_List = null!;

    /// <summary>
    /// The one model whose mesh PutOn swaps; the shoes have a model of their own and stay.
    /// </summary>
    Model dress = null!;

    protected override void Start()
    {
        // Hides the game's own role, if the game has made one.
        KivoRoot.GetInstance<KivoRoleControl>()?.CurRole?.Node.Active = false;
        m_Walker
            .Add<FigureModel>()
            .Show(
                new()
                {
                    Face = 3,
                    Skin = 3,
                    Hair = 3,
                    HairColour = 4,
                }
            );
        dress = m_Walker.Add<Model>();
        m_Walker.Add<Model>().Mesh = "garments/casual_shoes_001_002";
        PutOn("romantic_dress_001_003");
        m_Walker.SetLayer(8);
        m_Field.Changed = text => m_Echo.Value = text;
        m_List.Begin(Rows, NewRow);
        StartRoutine(Walk());
    }

    public void PutOn(string piece)
    {
        dress.Mesh = $"garments/{piece}";
        // Passes all the walker's models with its bones again, not the new piece alone, once the
        // mesh is changed.
        Dressing.Wear(m_Walker.Below<Model>(), m_Walker.Get<Bones>());
        m_Worn.Value = piece;
    }

    Node? NewRow(int index)
    {
        var row = m_List.New("debug/GalleryRow");
        row.Find("title")!.Get<Label>()!.Value = $"Row {index + 1}";
        return row;
    }

    /// <summary>Walks to and fro for ever.</summary>
    IEnumerator Walk()
    {
        var animator = m_Walker.Get<Animator>()!;
        for (float side = 1; ; side = -side)
        {
            animator.Fade("walk", .2f);
            m_Walker.Turn = new(0, 90 * side, 0);
            var to = new Vector3(Turn * side, 0, 0);
            // The time follows from the way still to go, so the pace stays the same: from -.45 to
            // .45 it is .9 / 1.1, about .82 seconds. The wait below takes just as long, so the
            // standing pose begins on arrival.
            float seconds = Vector3.Distance(m_Walker.Position, to) / Pace;
            Tween.MoveLocal(m_Walker, to, seconds);
            yield return Wait.Seconds(seconds);
            animator.Fade("standby02", .2f);
            Tween.RotateLocal(m_Walker, default, .3f);
            yield return Wait.Seconds(2);
        }
    }

    void OnOpen() => Host.Current.Views.Create("debug/GalleryPopup", Node);

    void OnThrow() =>
        Moves.Fly(m_Target.Parent!, Resources.Load<Picture>("heart")!, m_Throw.Node, m_Target, 7);
}
