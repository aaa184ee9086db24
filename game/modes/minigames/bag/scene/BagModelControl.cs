using System.Numerics;

namespace Hemline;

/// <summary>Moves the nine 3D bags and the player's own bag as the round asks.</summary>
public sealed class BagModelControl : GameView
{
    const float Growth = .06f,
        SwirlRadius = .36f,
        SwirlTurns = 2,
        SwirlSeconds = 1,
        HalfBag = .22f,
        Aside = 5,
        Below = -3;

    [Inject]
    BagMinigameData BagMinigameData = null!;

    [Bind]
    Node _centerPos = null!,
        _bagGrid = null!,
        _shoppingBagParent = null!;

    [Bind]
    Model _shoppingBag = null!;

    /// <summary>The model at index i belongs to the bag with the id i + 1.</summary>
    [Bind]
    List<BagModelItem> _bagModelItems = [];

    float nextScale = 1;

    /// <summary>The player's own bag, into which the prizes go.</summary>
    public Model HandBag => _shoppingBag;

    /// <summary>The middle of a bag in the world, while the shelves are at rest.</summary>
    public Vector3 PlaceOf(int index) =>
        Node.WorldPosition + _bagModelItems[index].Origin + Vector3.UnitY * HalfBag;

    protected override void AddListeners()
    {
        Listen(BagMinigameData.OpenBagSignal, OpenBag);
        Listen(BagMinigameData.BagModelSignal, BagModelAction);
    }

    void OpenBag(int id)
    {
        if (id == BagMinigameData.AllBags)
            _bagModelItems.ForEach(static bag => bag.PlayBagOpen());
        else
            _bagModelItems[id - 1].Empty();
    }

    /// <param name="id">Of the bag, from 1, or <see cref="BagMinigameData.AllBags"/>.</param>
    public void CloseBag(int id)
    {
        if (id == BagMinigameData.AllBags)
            _bagModelItems.ForEach(static bag => bag.PlayBagClose());
        else
            _bagModelItems[id - 1].PlayBagClose();
    }

    void BagModelAction(BagModelType action)
    {
        switch (action)
        {
            case BagModelType.Shrink:
                Shuffle();
                break;
            case BagModelType.Distribute:
                Tween.Cancel(_centerPos);
                _bagModelItems.ForEach(static bag => bag.Distribute());
                break;
            case BagModelType.Leave:
                UnloadUi();
                break;
            case BagModelType.Restart:
                Reset();
                break;
            case BagModelType.CloseBag:
                CloseBag(BagMinigameData.AllBags);
                break;
            case BagModelType.ShakeShoppingBag:
                ShoppingBagGrowUp();
                break;
        }
    }

    /// <summary>The bags gather in a ring before the shelves and whirl round.</summary>
    void Shuffle()
    {
        foreach (var (index, bag) in _bagModelItems.Index())
            bag.Shrink(OnRing(index, 0));
        Tween.Call(this, .35f, static () => KivoAudio.PlaySound("sound_effect/xiu"));
        Tween
            .Value(_centerPos, 0, 1, SwirlSeconds, Swirl)
            .Delay(BagModelItem.MoveTime)
            .Ease(Ease.SineInOut);
    }

    void Swirl(float part)
    {
        for (int i = 0; i < _bagModelItems.Count; i++)
            _bagModelItems[i].Node.Position = OnRing(i, part);
    }

    /// <summary>The ring is tightest halfway through the whirl. Each bag has a depth of its own, so that none cuts through the next.</summary>
    Vector3 OnRing(int index, float part)
    {
        var (sin, cos) = MathF.SinCos(
            MathF.Tau * ((float)index / _bagModelItems.Count + part * SwirlTurns)
        );
        float radius = SwirlRadius * (1.4f - MathF.Sin(part * MathF.PI));
        return _centerPos.Position + new Vector3(sin * radius, cos * radius, index % 3 * .2f);
    }

    void UnloadUi()
    {
        Tween
            .MoveLocalX(_bagGrid, Aside, .5f)
            .Ease(Ease.CubicIn)
            .Done(() => CloseBag(BagMinigameData.AllBags));
        Tween.MoveLocalY(_shoppingBag.Node, Below, .2f).Delay(.2f).Ease(Ease.CubicIn);
    }

    void Reset()
    {
        _bagGrid.Position.X = -Aside;
        Tween.MoveLocalX(_bagGrid, 0, .4f).Ease(Ease.CubicOut);
        _shoppingBag.Node.Position.Y = 0;
        nextScale = 1;
        Moves.Pop(_shoppingBagParent);
    }

    void ShoppingBagGrowUp()
    {
        Tween
            .RotateLocalZ(_shoppingBag.Node, 9, .5f)
            .Ease(Ease.Punch)
            .Done(() => _shoppingBag.Node.Turn.Z = 0);
        KivoAudio.PlaySound(KivoAudioID.Popup_Show_Hide_103);
        Tween
            .Scale(_shoppingBagParent, nextScale, .3f)
            .Ease(Ease.BackOut)
            .Done(() => nextScale += Growth);
    }
}
