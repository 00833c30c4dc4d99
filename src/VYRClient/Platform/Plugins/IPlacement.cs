namespace VYRClient;

/// <summary>A place in the game where the offer wall may show something.</summary>
public interface IPlacement
{
    string Name { get; }
    bool IsContentReady { get; }
    bool IsContentAvailable { get; }

    void RequestContent();
    void ShowContent();
}
