/*
 * Numbers the phases out of playing order: WavePlaying is 8 but WaveClear is 4, so a numeric
 * comparison does not show progress.
 */
namespace VYRShareLib;

/// <summary>Phase of a colosseum round.</summary>
[WireEnum(735)]
public enum eZoneColosseumSubState
{
    None = 0,
    DoorOpen = 1,
    DoorClose = 2,
    WaveStart = 3,
    WaveClear = 4,
    StageSuccess = 5,
    StageFail = 6,
    WaveSpawnWait = 7,
    WavePlaying = 8,
    WaveStartWait = 9,
}
