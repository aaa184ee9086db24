/*
 * Lights a sign for each of three body parts that is covered, and turns the ground green when
 * nothing is bare.
 */
namespace Hemline;

/// <summary>What no client says and every client expects: something above, something below, and shoes.</summary>
public sealed class OutfitChecklist : GameView
{
    /// <summary>
    /// The order must match that of the bound signs, since Show pairs them by index.
    /// </summary>
    static readonly KivoRoleRendererID[] parts =
    [
        KivoRoleRendererID.Body,
        KivoRoleRendererID.Leg,
        KivoRoleRendererID.Foot,
    ];

    [Inject]
    CatalogsData CatalogsData = null!;

    [Bind]
    RequestGround ground = null!;

    [Bind]
    List<Image> signs = [];

    bool isComplete;

    /// <summary>
    /// With only Foot in the list, the first two signs are coloured and ticked, the third is grey,
    /// and the ground stays open.
    /// </summary>
    public void Show(List<KivoRoleRendererID> bare)
    {
        for (int i = 0; i < parts.Length; i++)
        {
            bool covered = !bare.Contains(parts[i]);
            signs[i].Filter = covered ? null : Filter.Grey;
            signs[i].Node.Children[0].Active = covered;
        }
        isComplete = bare.Count == 0;
        ground.Show(isComplete ? RequestState.Right : RequestState.Open);
    }

    void OnPart(CatalogsCategoryID category) => CatalogsData.DemandItemClick.Dispatch(category);

    public void ShowTip()
    {
        if (!isComplete)
            ground.Pulse();
    }
}
