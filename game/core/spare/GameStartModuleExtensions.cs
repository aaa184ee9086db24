namespace Hemline.Spare;

public static class GameStartModuleExtensions
{
    extension(GameStartModule module)
    {
        /// <summary>A game may prepare its characters here. This one makes each where it is needed.</summary>
        public void InitRole() { }
    }
}
