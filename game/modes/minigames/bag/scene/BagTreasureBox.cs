/*
 * Animates the box through one round and back. OpenLock is called once for a key and starts the
 * rattle at the last lock; Open then raises the lid and starts the effects that run on. Reset ends
 * those effects, hides the keys and puts lid and locks back, so it has to come before the next
 * round.
 */
namespace Hemline;

/// <summary>The treasure box with its three padlocks. A key springs its lock; the third lets the lid rise.</summary>
public sealed class BagTreasureBox : Component
{
    const float LidDegrees = -105,
        LockDegrees = 24,
        LockDrop = .035f,
        StarSeconds = 3,
        LensSeconds = 2;

    [Bind]
    List<Model> _locks = [],
        _keysModel = [];

    [Bind]
    Node _lid = null!;

    [Bind]
    Model _boxLens = null!;

    /// <summary>
    /// Kept for Reset to destroy, whereas the star of a lock goes by itself after 3 seconds.
    /// </summary>
    Node? openStar;

    /// <summary>The keyhole of a lock, counted from 0.</summary>
    public Node Keyhole(int index) => _keysModel[index].Node;

    /// <param name="number">Counted from 1.</param>
    public void OpenLock(int number)
    {
        // Number 3 takes index 2 in both lists; 0 or a number beyond the lists throws.
        var (padlock, key) = (_locks[number - 1].Node, _keysModel[number - 1].Node);
        key.Active = true;
        key.Turn.Z = -180;
        Tween.RotateLocalZ(key, 0, .35f).Ease(Ease.BackOut);
        Tween.MoveLocalY(padlock, -LockDrop, .3f).Delay(.3f).Ease(Ease.BounceOut);
        Tween.RotateLocalZ(padlock, LockDegrees, .7f).Delay(.3f).Ease(Ease.ElasticOut);
        KivoAudio.PlaySound("sound_effect/lock");
        if (Spark("suitcase_unlock_star_001", padlock) is { } star)
            Tween.Call(star, StarSeconds, star.Destroy);
        // Goes by the number alone, so the locks have to be opened in order.
        if (number == _locks.Count)
            Rattle();
    }

    /// <summary>Something wants to get out.</summary>
    void Rattle() => Tween.RotateLocalX(_lid, -7, .12f).Delay(1.1f).Ease(Ease.QuadOut).PingPong(10);

    public void Open()
    {
        openStar = Spark("suitcase_open_star_001", Node);
        Tween.RotateLocalX(_lid, LidDegrees, .9f).Ease(Ease.BackOut);
        KivoAudio.PlaySound("sound_effect/box");
        // Loops with no end of its own until Reset cancels the tweens of _boxLens.
        Tween
            .Value(
                _boxLens,
                0,
                1,
                LensSeconds,
                shift => _boxLens.Material?.SetOffset("_MainTex", new(shift, 1))
            )
            .Loop();
    }

    /// <summary>Shuts and locks it for the next round.</summary>
    public void Reset()
    {
        openStar.Live()?.Destroy();
        Tween.Cancel(_boxLens);
        Tween.RotateLocalX(_lid, 0, .6f).Ease(Ease.BounceOut);
        foreach (var key in _keysModel)
            key.Node.Active = false;
        foreach (var padlock in _locks)
        {
            Tween.Cancel(padlock);
            Tween.MoveLocalY(padlock.Node, 0, .3f);
            Tween.RotateLocalZ(padlock.Node, 0, .3f);
        }
    }

    /// <summary>
    /// The result can be null, so callers check it before use.
    /// </summary>
    static Node? Spark(string effect, Node on) =>
        KivoLoad.Instantiate("effects/" + effect, on, KivoLoad.TransStayOption.Local);
}
