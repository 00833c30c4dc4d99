namespace VYRClient;

/// <summary>It covers every question, and closes before one about the connection.</summary>
public interface ITutorialOverlay
{
    void Close();
}
