/*
 * Keeps the example's counters in one shared instance. The first read of Instance creates it, and
 * only then registers the watches and commands.
 */
using Engine;
using VYRClient;

namespace Dowlit;

/// <summary>The example game's state, independent of the client's own GameManager.</summary>
public class GameManager
{
    public int Life = 3, Stage = 10;

    GameManager()
    {
        Debug.WatchInstance(this);
        Debug.WatchContinue(nameof(PlayTime), this);
        Debug.AddCommand(nameof(AddLife), this);
        Debug.AddCommand(nameof(NextStage), this);
        // No member is called Nothing, so this command has no method to invoke.
        Debug.AddCommand("Nothing", this);
        GraphicsQuality.FrameRate = 60;
    }

    public static GameManager Instance => field ??= new GameManager();

    public float PlayTime => (float)Clock.RealTime;

    [PublicAPI] public void AddLife() => Life++;
    [PublicAPI] public void NextStage() => Stage++;
}
