namespace Hemline;

/// <summary>Lets a developer try three faces on the present character, with the keys N, M and B.</summary>
public sealed class TestAnim : GameView
{
    const int FaceLayer = 1;

    static readonly (Key Key, string State)[] faces =
    [
        (Key.N, "customer_002"),
        (Key.M, "customer_001"),
        (Key.B, "Default"),
    ];

    [Inject]
    KivoRoleControl roleControl = null!;

    Animator? animator;

    protected override void Start()
    {
        base.Start();
        animator = roleControl.CurRole?.Node.FirstBelow<Animator>();
    }

    protected override void OnUpdate()
    {
        foreach (var (key, state) in faces)
            if (Input.Pressed(key))
                animator.Live()?.Play(state, FaceLayer);
    }
}
