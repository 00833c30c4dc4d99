namespace VYRClient;

/// <summary>A tutorial overlay. It covers all message boxes, so it must close before one about the connection.</summary>
public interface ITutorialOverlay
{
    void Close();
}
