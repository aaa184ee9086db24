namespace Hemline;

/// <summary>Knows the country in which the game server places the player. It asks once in a run.</summary>
public sealed class RegionalService(
    ConnectionHandler connectionHandler,
    IRoutineRunner routineRunner
)
{
    const int ShortName = 12;

    string countryCode = "";

    public Promise<string> GetCountryCode() =>
        countryCode == "" ? RefreshCountryCode() : Promise<string>.Resolved(countryCode);

    public Promise<string> RefreshCountryCode()
    {
        var promise = new Promise<string>().Then(code => countryCode = code);
        routineRunner.StartRoutine(
            connectionHandler.SendRequest(
                ServerRequest.GetCountry(),
                (result, response) =>
                    promise.Settle(result, response, static json => json.Needed("country").Text())
            )
        );
        return promise;
    }

    /// <summary>A code that the table lacks stands for its own name.</summary>
    public Promise<string> GetCountryName(bool limitedLength) =>
        GetCountryCode()
            .Next(code =>
            {
                string name = ISO3166.FromAlpha2(code)?.Name ?? code;
                Log.Plain($"Code :{name}", nameof(RegionalService));
                return Promise<string>.Resolved(limitedLength ? name.SSubstring(ShortName) : name);
            });
}
