namespace VYRClient;

/// <summary>A tutorial overlay, which closes when the connection to the server is lost.</summary>
public interface ITutorialOverlay
{
    void Close();
}
