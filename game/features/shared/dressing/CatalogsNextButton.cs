using System.Numerics;

namespace Hemline;

/// <summary>The button that ends a step. While its gate is closed it is grey, but answers.</summary>
public sealed class CatalogsNextButton : Component
{
    [Bind]
    Button face = null!;

    [Bind]
    Node noteGround = null!;

    [Bind]
    Label noteText = null!;

    Tween? pulse;

    public KivoUINormalButton Button => face.Node.Get<KivoUINormalButton>()!;

    public int Price
    {
        set => face.Price = value.ToString();
    }

    /// <summary>A few words above it; none for null.</summary>
    public string? Note
    {
        set => (noteGround.Active, noteText.Value) = (value is not null, value ?? "");
    }

    public bool IsOpen
    {
        get => !face.Dimmed;
        set
        {
            face.Dimmed = !value;
            if (!value)
                Rest();
        }
    }

    /// <summary>Tells that the gate has opened, once for each opening. False when it had told already.</summary>
    public bool Celebrate()
    {
        if (pulse is not null)
            return false;
        KivoAudio.PlaySound(KivoAudioID.DU_Next_Btn_Green_108);
        PlayOnCreateParticleCreate.Create(Node, default, "Particle_System_001");
        pulse = Tween.Scale(face.Node.Parent!, 1.1f, .6f).Ease(Ease.SineInOut).PingPong();
        return true;
    }

    /// <summary>No further tap counts.</summary>
    public void Retire()
    {
        Button.handleClick = false;
        Note = null;
        Rest();
    }

    void Rest()
    {
        pulse?.Cancel();
        pulse = null;
        face.Node.Parent!.Scale = Vector3.One;
    }
}
