namespace VYRClient;

/// <summary>What plays a cutscene, as its skip button knows it.</summary>
public interface ICutsceneDirector
{
    void Stop();
}
