/*
 * Runs short scripts through ScriptedRun with the real frame step and checks what the game saw of
 * them. Typist turns the input of each frame into words, and the tests compare the result. A
 * script fails by returning false and logging its line and reason, while an unknown command
 * already throws in the constructor.
 */
using Engine;

namespace EngineTests;

public sealed class ScriptedRunTests : HeadlessGame
{
    static bool Play(string script) => new ScriptedRun(script).Play(FrameLoop.Step);

    [Fact]
    public void Script_steps_run_in_order_in_the_real_frame_loop()
    {
        Scenes.AddSource(new BuiltInScenes().Add("Room", scene => new SceneObject("Door", scene)));
        Scenes.LoadAsync("Room", additive: false);
        var seen = "";
        // The persistent scene keeps the typist alive when Room replaces the active scene during
        // the script.
        var typist = new SceneObject("Typist", Scenes.Persistent).AddComponent<Typist>();
        typist.Told = word => seen += word + ";";
        RunCommands.Add("say", step => { seen += step.Word(0, "the word") + ";"; return () => true; });
        Assert.True(Play("""
            # notes and empty lines are passed over

            wait scene room
            expect object Door
            expect no object Window
            press Escape
            press 1
            type "한글 a"
            click 100 80
            say "two words"
            """));
        // "1" appears once, so pressing a key does not also count as typed text. A click counts Y
        // from the top but a touch from the bottom, hence the subtraction.
        Assert.Equal($"Escape;1;한글 a;100,{Screen.Height - 80};two words;", seen);
    }

    [Theory]
    [InlineData("expect object Nobody", "line 1: expect object Nobody: it is not there")]
    [InlineData("frames 2\npress Nokey", "line 2: press Nokey: there is no such key")]
    [InlineData("frames many", "line 1: frames many: the number of frames must be a number")]
    public void A_failed_script_step_logs_its_line_and_reason(string script, string message)
    {
        Assert.False(Play(script));
        ExpectError(message);
    }

    [Fact]
    public void A_scripted_run_rejects_unknown_commands_and_fails_on_logged_errors()
    {
        Assert.Contains("line 2", Assert.Throws<RunException>(() => new ScriptedRun("frames 1\ndance")).Message);
        // The step itself succeeds; the logged error alone makes the run fail.
        RunCommands.Add("stumble", _ => { Log.Error("stumbled"); return () => true; });
        Assert.False(Play("stumble\nframes 1"));
        ExpectError("stumbled");
    }
}

sealed class Typist : Component, IEachFrame
{
    public Action<string> Told = _ => { };

    public void EachFrame()
    {
        if (Input.WentDown(Key.Escape))
            Told("Escape");
        if (Input.WentDown(Key.D1))
            Told("1");
        if (Input.Typed.Count > 0)
            Told(string.Concat(Input.Typed));
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
                Told($"{touch.Position.X},{touch.Position.Y}");
        }
    }
}
