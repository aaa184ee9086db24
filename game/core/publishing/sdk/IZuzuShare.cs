namespace Hemline;

/// <summary>The publisher's way to share a picture of the game.</summary>
public interface IZuzuShare
{
    void ShareWithImage(
        string shareSubject,
        string shareBodyText,
        string appStoreUrl,
        string shareHeadLine
    );
}

// Services that the publisher offers to other games. This one never has them.

public interface IZuzuSplash;

public interface IZuzuSingular;

public interface IZuzuGameLevelData;
