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
        if (debugCommand == DebugCommand.Off || own == null)
            _debugDisplayer.SetDebugText("", 10, 10, 10, 10);
        else if (debugCommand == DebugCommand.ColosseumLog)
            _debugDisplayer.SetDebugText(ColosseumManager.instance.MakeDebugText(), 10, 10, 1000, 1000);
        else
            _debugDisplayer.SetDebugText(own.GetCharacterAi().MakeDebugText(), 100, 100, 1000, 600);
    }
}
