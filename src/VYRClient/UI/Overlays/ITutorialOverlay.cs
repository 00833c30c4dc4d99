namespace VYRClient;

/// <summary>A tutorial overlay. It covers all message boxes, so it closes when the connection to the game server is lost.</summary>
public interface ITutorialOverlay
{
    void Close();
}
