namespace Hemline;

/// <summary>What analytics hears of a finished mini-game. A game leaves alone what it has no use for.</summary>
/// <param name="Scenario">The row of its table that was played.</param>
public sealed record MiniGameEvent(string Name, int Scenario, string Reward)
{
    public string StartType { get; init; } = "NA";
    public string LastBagOpened { get; init; } = "NA";
    public int NumberOfBagsOpened { get; init; } = -1;
    public int BrokenHeartBagNumber { get; init; } = -1;
    public int JackPotHit { get; init; } = -1;

    public void Send() =>
        DDNA.Send(
            DDNAType.miniGame,
            new()
            {
                ["miniGameName"] = Name,
                ["miniGameStartType"] = StartType,
                ["scenarioID"] = Scenario.ToCultureString(),
                ["lastBagOpened"] = LastBagOpened,
                ["numberOfBagsOpened"] = NumberOfBagsOpened,
                ["brokenHeartBagNumber"] = BrokenHeartBagNumber,
                ["rewardMiniGame"] = Reward,
                ["jackPotHit"] = JackPotHit,
            }
        );
}
