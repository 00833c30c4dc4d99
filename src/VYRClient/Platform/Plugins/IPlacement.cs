namespace VYRClient;

/// <summary>A point in the game at which the offer wall may show an advertisement.</summary>
public interface IPlacement
{
    string Name { get; }
    bool IsContentReady { get; }
    bool IsContentAvailable { get; }

    void RequestContent();
    void ShowContent();
}
