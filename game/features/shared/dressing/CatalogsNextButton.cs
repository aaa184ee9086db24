using System.Numerics;

namespace Hemline;

/// <summary>The button that ends a step. While its gate is closed it is grey, but answers.</summary>
public sealed class CatalogsNextButton : Component
{
    [Bind]
    Button face = null!;

    Tween? pulse;

    public KivoUINormalButton Button => face.Node.Get<KivoUINormalButton>()!;

    public string Word
    {
        get => face.Value;
        set => face.Value = value;
    }

    /// <summary>While nothing is to be paid, the button shows only its word.</summary>
    public int Price
    {
        set
        {
            face.Icon = value > 0 ? ResourceManager.Load<Picture>("cash") : null;
            face.Price = value > 0 ? value.ToString() : "";
        }
    }

    public void ShowFree() => face.Price = "·\u2002" + Language.Get("common_free");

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
    public bool Celebrate(KivoAudioID sound = KivoAudioID.DU_Next_Btn_Green_108)
    {
        if (pulse is not null)
            return false;
        KivoAudio.PlaySound(sound);
        PlayOnCreateParticleCreate.Create(Node, default, "Particle_System_001");
        pulse = Tween.Scale(face.Node.Parent!, 1.1f, .6f).Ease(Ease.SineInOut).PingPong();
        return true;
    }

    /// <summary>No further tap counts.</summary>
    public void Retire()
    {
        Button.handleClick = false;
        Rest();
    }

    void Rest()
    {
        pulse?.Cancel();
        pulse = null;
        face.Node.Parent!.Scale = Vector3.One;
    }
}
