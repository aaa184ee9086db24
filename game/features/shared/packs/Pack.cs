using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A closed pack, and the slots on which its pieces come to rest once it has burst.</summary>
public sealed class Pack : Component
{
    const float JumpTotalInterval = .5f,
        SlotWidth = 164,
        SlotHeight = 206;

    [Bind]
    Image _packImage = null!;

    [Bind]
    Node _packView = null!,
        _voucherView = null!,
        _jumpStartPoint = null!,
        hint = null!;

    /// <summary>So many fit side by side at their full size.</summary>
    public float m_WidestRow = 7;

    /// <summary>The closed pack was tapped.</summary>
    public Action? Tapped;

    public List<PackPiece> Pieces { get; } = [];
    public bool IsOpened { get; private set; }

    /// <summary>The pieces are out; some may still be in the air.</summary>
    public bool IsEmptied { get; private set; }

    public static string CardsPicture(int count) => $"Card_package_{Size(count):D2}";

    public static string BottlesPicture(int count) => $"color_bottles_pack_{Size(count):D2}";

    static int Size(int count) =>
        count <= 1 ? 1
        : count <= 4 ? 2
        : 3;

    void OnTap() => Tapped?.Invoke();

    /// <summary>Up to four stand in one row, more in two; the fewer they are, the larger.</summary>
    public void Fill<T>(string picture, List<T> contents, Func<Node, T, PackPiece> make)
    {
        KivoSprite.SetSprite(_packImage, picture);
        int count = contents.Count,
            rows = count > 4 ? 2 : 1,
            upper = (count + rows - 1) / rows;
        float scale =
            count == 1 ? 1.7f
            : rows == 1 ? 1.35f
            : Math.Min(1, m_WidestRow / upper);
        for (int i = 0; i < count; i++)
        {
            var (row, column, beside) = i < upper ? (0, i, upper) : (1, i - upper, count - upper);
            var at = new Vector2(
                (column - (beside - 1) / 2f) * SlotWidth,
                ((rows - 1) / 2f - row) * SlotHeight
            );
            var slot = new Node(World, _voucherView)
            {
                Name = "slot",
                Box = new()
                {
                    Offset = at * scale,
                    Width = 0,
                    Height = 0,
                },
                Scale = new(scale),
            };
            Pieces.Add(make(slot, contents[i]));
        }
    }

    public void ComeFrom(Vector3 place)
    {
        var rest = _packView.Position;
        _packView.PutAt(place);
        _packView.Scale = Vector3.Zero;
        Tween.Scale(_packView, 1, .5f).Ease(Ease.BackOut);
        Tween.MoveLocal(_packView, rest, .5f);
    }

    /// <summary>
    /// Opens the pack once, however often it is asked. The first action runs when all have leapt, the second when the pack begins to go.
    /// </summary>
    public bool Open(VoucherPackType leap, Action allOut, Action? emptied = null)
    {
        if (IsOpened)
            return false;
        IsOpened = true;
        hint.Active = false;
        var image = _packImage.Node;
        Tween.Cancel(image);
        Tween
            .Scale(image, .8f, .3f)
            .Done(() =>
            {
                KivoAudio.PlaySound(KivoAudioID.Right_Frame_Show_116);
                PlayOnCreateParticleCreate.Create(Node, default, "stars");
                Tween.Scale(image, 1.1f, .3f).Ease(Ease.BackOut);
            });
        StartRoutine(JumpOut(leap, allOut));
        Tween.Call(
            Node,
            .6f,
            () =>
            {
                IsEmptied = true;
                _packView.Get<Fade>()!.Blocks = false;
                Tween
                    .Scale(_packView, 0, 1)
                    .Ease(Ease.CubicOut)
                    .Done(() => _packView.Active = false);
                emptied?.Invoke();
            }
        );
        return true;
    }

    IEnumerator JumpOut(VoucherPackType leap, Action allOut)
    {
        yield return Wait.Seconds(.15f);
        _voucherView.Active = true;
        Node.LayOut();
        Pieces.ForEach(piece => piece.LumpVouchers(_jumpStartPoint));
        foreach (var piece in Pieces)
        {
            piece.JumpOut(leap);
            yield return Wait.Seconds(JumpTotalInterval / Pieces.Count);
        }
        allOut();
    }

    /// <summary>Ends when the last one has set out.</summary>
    public IEnumerator FlyTo(Node target)
    {
        const float seconds = .8f;
        foreach (var piece in Pieces)
        {
            var slot = piece.Node.Parent!;
            var from = slot.WorldPosition;
            piece.GetStarParticle().Active = false;
            // The target may still be sliding in.
            Tween
                .Value(
                    slot,
                    0,
                    1,
                    seconds,
                    part => slot.WorldPosition = Vector3.Lerp(from, target.WorldPosition, part)
                )
                .Ease(Ease.SineInOut);
            Tween.Scale(slot, 0, seconds).Ease(Ease.SineIn).Done(() => slot.Active = false);
            yield return Wait.Seconds(.06f);
        }
    }

    protected override void Start()
    {
        if (!IsOpened)
            Moves.Breathe(_packImage.Node);
    }
}
