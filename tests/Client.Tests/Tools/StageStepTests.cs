/*
 * Plays short scripts of stage commands during a castle battle, each with a step that cannot be
 * carried out, and expects Play to return false and an error that names the script line and the
 * reason.
 */
namespace ClientTests;

public sealed class StageStepTests : SiegeGame
{
    [Theory]
    [InlineData("bot Bert 5 44", "There is no class 5")]
    [InlineData("start zone 1 class 5 level 44", "There is no class 5")]
    [InlineData("siege break tower\nsiege break tower", "There is no tower")]
    [InlineData("tap 1999", "No character 1999")]
    public void An_impossible_stage_command_fails_its_script_step(string script, string reason)
    {
        EnterCastle();
        BeginBattle();
        StageCommands.Add(Stage);
        Assert.False(new ScriptedRun(script).Play(seconds => Frames(1, seconds)));
        Assert.StartsWith("line ", ExpectError(reason), StringComparison.Ordinal);
    }
}
