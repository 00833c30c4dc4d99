/*
 * Shows the debug text that debugCommand selects. UpdateDebugText adds a DebugDisplayer when a
 * command is first switched on, keeps it from then on, and hands it new text at each call.
 */
namespace VYRClient;

public partial class GameManager
{
    public enum DebugCommand { Off, CharacterStatus, ColosseumLog }

    DebugDisplayer? _debugDisplayer;

    /// <summary>Kind of debug text that is shown over the game.</summary>
    public DebugCommand debugCommand { get; set; }

    void UpdateDebugText()
    {
        if (debugCommand != DebugCommand.Off && _debugDisplayer == null)
            _debugDisplayer = Object.AddComponent<DebugDisplayer>();
        if (_debugDisplayer == null)
            return;
        var own = ZonePlayer.OwnCharacter;
        // Empties the text, because the displayer stays and draws whatever it was last given.
        if (debugCommand == DebugCommand.Off || own == null)
            _debugDisplayer.SetDebugText("", x: 10, y: 10, w: 10, h: 10);
        else if (debugCommand == DebugCommand.ColosseumLog)
            _debugDisplayer.SetDebugText(ColosseumManager.instance.MakeDebugText(), x: 10, y: 10, w: 1000, h: 1000);
        else
            _debugDisplayer.SetDebugText(own.GetCharacterAi().MakeDebugText(), x: 100, y: 100, w: 1000, h: 600);
    }
}
