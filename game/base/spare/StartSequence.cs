namespace Hemline.Spare;

/// <summary>What the commands of the start also offer. All these services are alive by then.</summary>
public static class StartSequence
{
    extension(InitCommand command)
    {
        public IGameDB? gameDB => KivoRoot.GetInstance<IGameDB>();
        public ModelSyncService? modelSync => KivoRoot.GetInstance<ModelSyncService>();
        public ISocialService? socialService => KivoRoot.GetInstance<ISocialService>();

        /// <summary>For whoever wants a line when the publisher's services are ready.</summary>
        public void OnZuzuReady() => Log.Plain("ZuzuCore: Ready");
    }

    extension(StartCommand command)
    {
        public ISocialServiceEvents? socialServiceEvents =>
            KivoRoot.GetInstance<ISocialServiceEvents>();
        public ISocialNetworkService? socialNetworkService =>
            KivoRoot.GetInstance<ISocialNetworkService>();
        public ISocialSync? socialSync => KivoRoot.GetInstance<ISocialSync>();
        public IGeneralDialogService? generalDialog =>
            KivoRoot.GetInstance<IGeneralDialogService>();
    }
}
