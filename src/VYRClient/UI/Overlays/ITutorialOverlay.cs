namespace VYRClient;

/// <summary>A tutorial overlay. It covers all message boxes, so it must close before a message about the connection is shown.</summary>
public interface ITutorialOverlay
{
    void Close();
}
