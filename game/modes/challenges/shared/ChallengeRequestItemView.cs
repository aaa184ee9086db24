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
    RequestBean requestBean = null!;

    public void SetData(RequestBean request)
    {
        requestBean = request;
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
        if (requestBean.IsAccRequired && !isAccStep)
            return true;
        bool isMet = GameGLDBrandUnit.CheckRequest(worn, [requestBean]);
        if (isMet || !isManualCheck)
            ground.Show(isMet ? RequestState.Right : RequestState.Wrong);
        return isMet;
    }

    void TipClick()
    {
        if (requestBean is { Type: RequestType.Custom, CategoryID: >= 0 })
            CatalogsData?.DemandItemClick.Dispatch(requestBean.CategoryID);
    }
}
