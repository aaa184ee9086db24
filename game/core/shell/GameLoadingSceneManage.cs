namespace Hemline;

/// <summary>The first scene of every run: from here the player goes home.</summary>
public sealed class GameLoadingSceneManage : GameGenericSceneBase
{
    protected override void initCharacter() { }

    protected override void PlayStart()
    {
        base.PlayStart();
        KivoGlobalData.m_GamePlayIsStarted = true;
        if (GLDControl is { } game)
            new GameDataPreparation(game).Run(isNewPlayer: false);
        KivoMainController.EnterScene(KivoSceneID.CoverPage);
    }
}
