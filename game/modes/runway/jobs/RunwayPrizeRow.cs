namespace Hemline;

/// <summary>The prizes of a runway job as chips, side by side. Likes have no chip.</summary>
public sealed class RunwayPrizeRow : Component
{
    const int MostAtFullSize = 3;
    const float Crowded = .8f,
        Emptied = .3f;

    /// <summary>More than three prizes make the row smaller.</summary>
    public bool Shrinks = true;

    /// <summary>Each prize learns its chip, from which it will fly.</summary>
    public void Show(Prizes prizes, int globes)
    {
        foreach (var old in Node.Children.ToArray())
            old.Destroy();
        if (globes > 0)
            AddChip("globes", "globe", Figures.Gain(globes));
        foreach (var prize in prizes)
            prize.From = prize switch
            {
                LikesPrize => null,
                DressPrize dresses => AddDress(dresses.DressIds[0]),
                PencilPrize => AddChip("pencil", "pencil", ""),
                _ => AddChip($"{prize.Kind}", prize.Picture, Figures.Gain(prize.Amount)),
            };
        Node.Scale = new(Shrinks && Node.Children.Count > MostAtFullSize ? Crowded : 1);
    }

    /// <summary>The prize has left its chip.</summary>
    public static void Empty(Prize prize) => prize.From?.Parent!.Get<Fade>()!.Alpha = Emptied;

    Node AddChip(string name, string picture, string amount)
    {
        var chip = KivoLoad.Instantiate("runway/Prize", Node)!;
        chip.Name = "prize_" + name;
        KivoSprite.SetSprite(chip.FirstBelow<Image>()!, picture);
        var label = chip.FirstBelow<Label>()!;
        label.Value = amount;
        label.Node.Active = amount != "";
        return chip.FirstBelow<Image>()!.Node;
    }

    Node AddDress(string id)
    {
        var icon = AddChip("dress", "dress", "");
        icon.Get<Image>()!.ShowDress(id);
        icon.Box!.Width = 72;
        icon.Box.Height = 80;
        icon.Box.Offset.Y = -4;
        PlayOnCreateParticleCreate.Create(icon, default, "Particle_System_TimeLimit_Style_001");
        return icon;
    }
}
