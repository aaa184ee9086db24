/*
 * Holds the stage of this module open until the server has answered a version request or the
 * player has chosen to go on. The initializer loops on `state`, which the response handler and the
 * dialog buttons change from outside the loop. Ok lets it leave, while any other result goes
 * through HandleErrorResponse to ShowDialog, which parks it until a button is pressed. Without a
 * server the initializer ends at once and nothing is asked.
 */
using System.Collections;

namespace Hemline;

/// <summary>
/// Agrees with the game server, if there is one, on a version before the stages after it begin. When that fails the player decides: try
/// again, or play without.
/// </summary>
public sealed class GameConnector : Module
{
    const int UpdateRequired = 17;

    public enum HandshakeLoopState
    {
        TryHandshake,
        DisconnectedOnHold,
        CanContinue,
    }

    /// <summary>
    /// Starts as TryHandshake, the enum's zero value, so the first pass of the loop sends a request
    /// without further setup.
    /// </summary>
    public HandshakeLoopState state;
    IGeneralDialogService? dialog;

    protected override IEnumerator ModuleInitializer()
    {
        var connection = new ConnectionHandler();
        if (!connection.HasServer)
            yield break;
        Log.Plain("Handshake Start ------------");
        dialog = ServiceResolver?.Get<IGeneralDialogService>();
        while (state != HandshakeLoopState.CanContinue)
            if (state == HandshakeLoopState.TryHandshake)
                yield return connection.SendRequest(
                    ServerRequest.GetVersion(),
                    HandleHandshakeResponse
                );
            else
                yield return Engine.Wait.Seconds(1);
        // Reached after a refusal too, when the player goes on without the handshake, so it does
        // not prove that the server agreed.
        Log.Plain("Handshake end ------------");
    }

    void HandleHandshakeResponse(RequestResult result, string response)
    {
        Log.Plain($"HandleHandshakeResponse (result={result})\nresponse={response}");
        if (result == RequestResult.Ok)
        {
            state = HandshakeLoopState.CanContinue;
            Log.Plain("HandleGetVersionResponse - no update required");
        }
        else
            HandleErrorResponse(result, response);
    }

    public void HandleErrorResponse(RequestResult result, string response)
    {
        Log.Plain($"GameConnector.HandleErrorResponse (result={result})\nresponse: {response}");
        // Only OkWithErrorInside carries error data to read; for the other results `error` stays
        // null.
        var error =
            result == RequestResult.OkWithErrorInside ? ServerErrorData.Read(response) : null;
        if (error is not null)
            Log.Plain($"Handling server error message: {error}");
        // The order of the arms matters: code 17 takes the update text with the server's own
        // title, while another code, or data that gave null, falls to the maintenance arm. Results
        // not listed get empty texts but still the two buttons.
        var (title, message) = result switch
        {
            RequestResult.NoInternet => (
                "Connection Error",
                "Unable to connect with server. Check you internet connection and try again"
            ),
            RequestResult.OkWithErrorInside when error is { code: UpdateRequired } => (
                error.title,
                $"You must update your game - update initiated (url={error.message})."
            ),
            RequestResult.OkWithErrorInside or RequestResult.CantReachServer => (
                "Server under maintenance",
                "Server is under maintenance. Please try again in 1 hour."
            ),
            _ => ("", ""),
        };
        ShowDialog(title, message);
    }

    public void ShowDialog(string title, string message)
    {
        // Set before the dialog opens, so the loop only polls once a second instead of sending
        // again, and a button's choice is not overwritten afterwards.
        state = HandshakeLoopState.DisconnectedOnHold;
        var data = new GeneralDialogData
        {
            title = title,
            message = message,
            hasCloseButton = false,
            buttons =
            [
                new DialogButtonData("Retry", () => state = HandshakeLoopState.TryHandshake),
                new DialogButtonData(
                    "Continue without handshake",
                    () => state = HandshakeLoopState.CanContinue
                ),
            ],
        };
        if (
            dialog?.Show(data, isOverriding: true, isCloseOnOutSideTap: false, stacking: false)
            is null
        )
            state = HandshakeLoopState.CanContinue; // nobody can be asked, and nobody shall wait
    }
}
