/*
 * Runs a client's visit as one routine that follows the order's saved state: Ordered, Fitting,
 * Decorate, Sale, Event. StartDelivery creates the view, SetStage gathers the roles, camera and
 * talk that the later steps share, and each step leaves the order in the state that the next test
 * looks for. Reach sets and saves a state. An order in DDOrdered takes a short way, from her
 * return straight to End. Whichever way it goes, End clears the stage and leaves.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>
/// A client's visit: it walks her order from the saved state to its end. She comes in, tries the outfit on, is made up, pays and says
/// goodbye. Every step saves its state, so a visit that was broken off goes on with the next one.
/// </summary>
public sealed partial class MissionDelivery : GameView
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    HomeStateChangeSignal HomeStateChangeSignal = null!;

    [Inject]
    InherentData InherentData = null!;

    MissionBean curMission = null!;
    KivoRoleEntity clientRole = null!,
        employeeRole = null!;
    /// <summary>
    /// Null when the shop has no live mannequin, so each use has to allow for that.
    /// </summary>
    KivoRoleEntity? mannequinRole;
    ShopTalk talk = null!;
    HomeCameraController mainCameraController = null!;
    /// <summary>
    /// Taken in SetStage before the employee is turned to the guest, and given back by
    /// RestoreEmployee.
    /// </summary>
    Vector3 originEmployeeEulerAngles;

    /// <summary>
    /// Shared by the sale and by the stars in End; AwaitRewards lowers it before each wait.
    /// </summary>
    bool haveRewardsFlown;

    MissionConfigBean Row => curMission.ConfigBean!;

    /// <summary>The caller has hidden the home's buttons and balances.</summary>
    public static MissionDelivery StartDelivery(MissionBean mission)
    {
        Log.Plain($"----------- StartDelivery: {mission.ConfigBean?.ClientID}");
        var visit = KivoLoad.InstantiateOrCreate<MissionDelivery>("");
        visit.Node.Name = nameof(MissionDelivery);
        visit.ShowDelivery(mission);
        return visit;
    }

    public void ShowDelivery(MissionBean mission)
    {
        GlobalData.CurMission = curMission = mission;
        StartRoutine(OnShowDelivery());
    }

    IEnumerator OnShowDelivery()
    {
        SetStage();
        yield return null;
        HomeStateChangeSignal.Dispatch(HomeState.Mission, HomeState.Delivery);
        yield return null;
        mainCameraController.SetGestureEnable = false;
        // ShowReturn moves the order to Event, so none of the tests below match and End comes
        // next.
        if (curMission.State == MissionState.DDOrdered)
            yield return ShowReturn();
        else
            yield return Welcome();

        // Separate tests, not a chain of else: each step changes the state, so the next test sees
        // the new one. A visit saved in Fitting plays the welcome, skips the fitting and goes on
        // with the make-up.
        if (curMission.State == MissionState.Ordered)
            yield return ShowFitting();
        if (curMission.State == MissionState.Fitting)
            yield return OfferMakeup();
        // GotoSale does not set the state itself. The order has to be in Sale by the time it
        // returns, or the dialog after the sale is left out.
        if (curMission.State == MissionState.Decorate)
            yield return GotoSale();
        if (curMission.State == MissionState.Sale)
            yield return ShowAfterSale();
        yield return End();
    }

    void SetStage()
    {
        mainCameraController = HomeCameraController.Instance!;
        // The client must exist before the talk below is built with her.
        clientRole = InherentData.CreateClient(curMission)!;
        employeeRole = roleControl.CurRole!;
        employeeRole.Node.Active = true;
        originEmployeeEulerAngles = employeeRole.Node.Turn;
        employeeRole.Node.Turn = ShopTalk.EmployeeTurn;
        employeeRole.Dress.ResetClothComponent();
        DeliveryAnimations.Begin(employeeRole);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(employeeRole);
        mannequinRole = GlobalData.MannequinRole.Live();
        talk = new(employeeRole, clientRole, curMission.ClientBean!.ClientName)
        {
            Mannequin = mannequinRole,
        };
        if (mannequinRole is null)
            return;
        mannequinRole.Node.Active = true;
        // Only an order not yet fitted is shown on the mannequin. In later states the outfit has
        // already passed to the client.
        if (curMission.State == MissionState.Ordered)
            DressMannequin(mannequinRole);
    }

    IEnumerator Welcome()
    {
        // The glide is not waited for, so the camera moves while she walks in.
        talk.Glide(GameGlobalData.CameraTalkNormalPos, GameGlobalData.CameraTalkNormalAngle);
        yield return talk.WalkIn();
        yield return talk.GlideToGuest();
    }

    IEnumerator GotoSale()
    {
        CommonDialogControl.HideRoot();
        talk.Cut(GameGlobalData.CameraTalkNormalPos, GameGlobalData.CameraTalkNormalAngle);
        talk.Filmed = null;
        StetControl.Load();
        var sale = KivoMainController.ShowPopup<NewSalePanel>(nameof(NewSalePanel))!;
        sale.SetData(curMission);
        // Closing the sale panel starts the flight of the rewards, and OnRewardFinish ends the
        // wait below.
        sale.OnMiddleClose = () => sale.FlyRewards(OnRewardFinish);
        yield return AwaitRewards();
    }

    /// <summary>The balances stay until the reward's own picture of a bar has faded: beside it the cash would be seen twice.</summary>
    void OnRewardFinish()
    {
        Tween.Call(this, RewardEffect.Farewell, StetControl.UnLoad);
        // Raised at once, so the visit goes on while the balances are still waiting to be
        // unloaded.
        haveRewardsFlown = true;
    }

    IEnumerator AwaitRewards()
    {
        haveRewardsFlown = false;
        while (!haveRewardsFlown)
            yield return null;
    }

    void Reach(MissionState state)
    {
        curMission.State = state;
        GLDControl.SaveState();
    }

    void DismissClient()
    {
        // Can be called twice: End dismisses her, and OnDestroyed does so again for a visit that
        // was broken off before.
        if (clientRole.Live() is not { } client)
            return;
        roleControl.DestoryMainRole(client.DressRecordKey);
        // The shared InherentData lets go of her as well, so it does not keep a destroyed role.
        InherentData.ClientRole = clientRole = null!;
    }

    protected override void OnDestroyed()
    {
        DismissClient();
        base.OnDestroyed();
    }
}
