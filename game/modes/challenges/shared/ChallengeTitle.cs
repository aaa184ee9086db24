namespace Hemline;

static class ChallengeTitle
{
    extension(ChallengeMission challenge)
    {
        /// <summary>The challenge's own name.</summary>
        public string Name => Language.Get(challenge.Row?.MissionName ?? "");

        /// <summary>"Outfit battle" or "Outfit of the day".</summary>
        public string Kind =>
            Language.Get(
                challenge is OutfitBean ? "game_txt_outfit_ootd_battle" : "challenge_ootd"
            );

        public string Title => Language.Titled(challenge.Kind, challenge.Name);
    }
}
