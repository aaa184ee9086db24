namespace Hemline;

/// <summary>One request of a challenge, in pictures and in words, with a check or a cross. A tap opens the category that it asks for.</summary>
public sealed class ChallengeRequestItemView : GameView
{
    [Inject]
    CatalogsData? CatalogsData;

    [Bind]
    RequestGround ground = null!;

    [Bind]
    DemandSigns signs = null!;

    [Bind]
    Label itemText = null!,
        mainText = null!;

    public RequestBean Request { get; private set; } = null!;

    public void SetData(RequestBean request)
    {
        Request = request;
        signs.Show(request);
        itemText.Value = GameMultiLanguageTool.CheckOotdDescText(request);
        mainText.Node.Parent!.Active =
            request.Type == RequestType.Accessory
            || request is { Type: RequestType.Custom, CategoryID: < 0 };
        mainText.Value = request.Amount switch
        {
            RequestAmount.Two => "x2",
            RequestAmount.Three => "x3",
            RequestAmount.All => Language.Get("request_tag_all"),
            _ => Language.Get("request_tag_any"),
        };
    }

    /// <summary>
    /// False when the wish keeps the player from going on. One for accessories waits for their step, and a cross only answers something that
    /// she did.
    /// </summary>
    public bool CheckState(List<KivoDressItemHolder> worn, bool isAccStep, bool isManualCheck)
    {
        if (Request.IsAccRequired && !isAccStep)
            return true;
        bool isMet = GameGLDBrandUnit.CheckRequest(worn, [Request]);
        if (isMet || !isManualCheck)
            ground.Show(isMet ? RequestState.Right : RequestState.Wrong);
        return isMet;
    }

    public void Pulse() => ground.Pulse();

    void TipClick()
    {
        if (Request is { Type: RequestType.Custom, CategoryID: >= 0 })
            CatalogsData?.DemandItemClick.Dispatch(Request.CategoryID);
    }
}
