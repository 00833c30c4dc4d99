/*
 * Plays a small figure frame by frame and checks its states, poses and clip events after a known
 * amount of game time. The constructor builds a root with one child, hip, and gives its animator
 * the static Shared controller, read once from the Figure text. Most clips come from Slide, so the
 * hip's X tells how far a clip has played. Behaviours and events report through NoteState.Notes
 * and Ears.Heard.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

/// <summary>
/// The controller text names this class and sets its label, so the tests have no instance at hand.
/// The notes are therefore static, and the test constructor must clear them.
/// </summary>
public sealed class NoteState : StateBehaviour
{
    public string label = "";
    public static readonly List<string> Notes = [];

    public override void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer)
    {
        Notes.Add("+" + label);
        if (label == "skill")
            animator.SetBool(Animator.HashOf("hasNextSkill"), true);
    }

    public override void OnStateExit(Animator animator, AnimatorStateInfo state, int layer) => Notes.Add("-" + label);
}

public sealed class AnimatorTests : HeadlessGame
{
    /// <summary>
    /// The order of transitions matters: skill1_1 goes to skill1_2 if hasNextSkill is set, and
    /// otherwise to wait, which is listed second. The number dead stays set after use, unlike a
    /// trigger, so self="0" keeps that state from being entered again and again.
    /// </summary>
    const string Figure = """
        <controller>
          <float name="speedNormal"/><bool name="hasNextSkill"/><int name="dead"/><trigger name="wait skill1_1"/>
          <any state="skill1_1" if="skill1_1"/>
          <any state="dead" if="dead" self="0"/>
          <state name="wait" loop="1"><to state="move" if="speedNormal > 0.1" fade="0"/></state>
          <state name="move" blend="speedNormal" loop="1">
            <motion clip="walk" at="0.2"/><motion clip="run" at="1"/><to state="wait" if="speedNormal = 0" fade="0"/></state>
          <state name="skill1_1" clip="SKILL1_1"><behaviour class="NoteState" label="skill"/>
            <to state="skill1_2" after="1" if="hasNextSkill"/><to state="wait" after="1"/></state>
          <state name="skill1_2" clip="wait"/>
          <state name="dead" clip="wait"><to state="wait" if="!dead"/></state>
        </controller>
        """;

    static AnimationClip Slide(string name, float length, float x)
    {
        // Key i lies at x * i / (count - 1), so the last key is exactly at x; this needs at least
        // two keys. The figure has no object called tail, so playing must cope with a track
        // without a target.
        var keys = Enumerable.Range(0, AnimationClip.KeyCount(length)).Select(i => new Vector3(x * i / (AnimationClip.KeyCount(length) - 1), 0, 0)).ToArray();
        return new AnimationClip(name, length, loops: true, [new ClipTrack("hip", keys, rotations: null, scales: null), new ClipTrack("tail", keys, rotations: null, scales: null)]);
    }

    /// <summary>
    /// The wait clip moves by 1 in 1 second, so the hip's X equals the normalized time. Only run
    /// differs, with 3 units in 0.5 seconds.
    /// </summary>
    static readonly AnimatorController Shared = AnimatorController.Read("figure", Figure,
        name => name is "wait" or "walk" or "run" or "SKILL1_1" ? Slide(name, name == "run" ? 0.5f : 1, name == "run" ? 3 : 1) : null);

    readonly Animator _animator;
    readonly Transform _hip;

    public AnimatorTests()
    {
        NoteState.Notes.Clear();
        var root = new SceneObject("figure");
        _hip = new SceneObject("hip", root).Transform;
        _animator = root.AddComponent<Animator>();
        _animator.Controller = Shared;
    }

    /// <summary>
    /// The animator gives only a hash, so known names are hashed and compared. The states wait,
    /// skill1_1 and dead share their names with parameters; the other two are added by hand.
    /// </summary>
    string State => Shared.Parameters.Select(p => p.Name).Concat(["move", "skill1_2"]).First(n => Animator.HashOf(n) == _animator.CurrentState.ShortNameHash);

    /// <summary>
    /// The action of Later runs within the single frame. The hip starts at (0, 1, 0), so it can be
    /// at zero only if the new animator posed it in that same frame.
    /// </summary>
    [Fact]
    public void An_animator_added_late_in_a_frame_still_sets_its_first_pose()
    {
        Transform? hip = null;
        _animator.Later(0.05f, () =>
        {
            var root = new SceneObject("newcomer");
            hip = new SceneObject("hip", root).Transform;
            hip.LocalPosition = Vector3.UnitY;
            root.AddComponent<Animator>().Controller = Shared;
        });
        Frames(1, 0.1f);
        Assert.Equal(Vector3.Zero, hip!.LocalPosition);
    }

    [Fact]
    public void Animator_parameters_switch_states_and_blend_clips()
    {
        Frames(1, 0.1f);
        Assert.Equal("wait", State);
        _animator.SetFloat(Animator.HashOf("speedNormal"), 1);
        Frames(1, 0.1f);
        Assert.Equal(("move", 0.5f), (State, _animator.CurrentState.Length));
        // At speedNormal 1 only run plays, and 0.25 of its 0.5 seconds is half of 3 units.
        Frames(1, 0.25f);
        Assert.Equal(1.5f, _hip.LocalPosition.X, 0.15f);
        // 0.6 lies midway between walk at 0.2 and run at 1, so the length is 0.5 * 1 + 0.5 * 0.5 =
        // 0.75.
        _animator.SetFloat(Animator.HashOf("speedNormal"), 0.6f);
        Assert.Equal(0.75f, _animator.CurrentState.Length, 0.001f);
        _animator.SetInteger(Animator.HashOf("dead"), 1);
        Frames(3, 0.1f);
        Assert.Equal("dead", State);
        _animator.SetBool(Animator.HashOf("dead"), false);
        Frames(1, 0.1f);
        Assert.Equal("wait", State);
    }

    [Fact]
    public void A_hit_stop_freezes_the_pose_but_not_the_state_time()
    {
        Frames(3, 0.1f);
        var held = _hip.LocalPosition.X;
        // The state time runs on from 0.3 to 0.4 during the stop. Afterwards the hip jumps to the
        // state time instead of going on from where it was held.
        _animator.HitStop(0.1f);
        Frames(2, 0.05f);
        Assert.Equal((held, 0.4f), (_hip.LocalPosition.X, _animator.CurrentState.NormalizedTime), Near);
        Frames(4, 0.05f);
        Assert.Equal((0.6f, 0.6f), (_hip.LocalPosition.X, _animator.CurrentState.NormalizedTime), Near);
    }

    static bool Near((float, float) a, (float, float) b) => MathF.Abs(a.Item1 - b.Item1) < 0.01f && MathF.Abs(a.Item2 - b.Item2) < 0.01f;

    [Fact]
    public void A_state_behaviour_can_choose_the_next_state_and_a_trigger_fires_once()
    {
        _animator.SetTrigger(Animator.HashOf("skill1_1"));
        Frames(2, 0.1f);
        Assert.Equal(["+skill"], NoteState.Notes);
        Frames(11, 0.1f);
        Assert.Equal("skill1_2", State);
        Assert.Equal(["+skill", "-skill"], NoteState.Notes);
    }

    [Fact]
    public void Replacing_clips_keeps_the_state_and_speed_0_freezes_the_animation()
    {
        Frames(3, 0.1f);
        var other = new OverrideController(Shared);
        other.Replace("wait", Slide("still", 1, 100));
        _animator.Controller = other;
        // The state time goes on from 0.3 to about 0.4, which is X 40 in the new clip. A restarted
        // state would give about 10.
        Frames(1, 0.1f);
        var x = _hip.LocalPosition.X;
        Assert.InRange(x, 30, 60);
        _animator.Speed = 0;
        Frames(5, 0.1f);
        Assert.Equal(x, _hip.LocalPosition.X, 0.001f);
    }

    [Fact]
    public void ClipPlayer_raises_clip_events_and_plays_queued_clips()
    {
        var clip = ClipReader.Read("open", """<clip length="1"><track node="hip"><key t="0" angles="0"/><key t="1" angles="0 90 0"/></track><event t="0.5" name="creak"/></clip>""");
        var player = _animator.Object.AddComponent<ClipPlayer>();
        var ears = _animator.Object.AddComponent<Ears>();
        // The animator and the player would both move the hip, so only one may be on.
        _animator.Enabled = false;
        player.clips = [clip, Slide("next", 0.2f, 1)];
        Assert.True(player.Play("open"));
        Assert.False(player.Play("none"));
        player.Queue("next");
        Frames(11, 0.1f);
        Assert.Equal("creak", ears.Heard);
        Assert.Equal(90, _hip.LocalAngles.Y, 0.1f);
        Assert.Equal("next", player.Current!.Name);
        Frames(3, 0.1f);
        Assert.True(player.IsPlaying);
        player.Stop();
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void An_event_at_the_end_of_a_clip_can_restart_it()
    {
        var clip = ClipReader.Read("knock", """<clip length="0.3"><track node="hip"><key t="0" angles="0"/></track><event t="0.3" name="knock "/></clip>""");
        var player = _animator.Object.AddComponent<ClipPlayer>();
        var ears = _animator.Object.AddComponent<Ears>();
        _animator.Enabled = false;
        player.clips = [clip];
        // Play is called from the event at the clip's last moment, so the player must not end the
        // new run together with the old one. One second holds three runs of 0.3.
        ears.OnHeard = () => player.Play("knock");
        player.Play("knock");
        Frames(10, 0.1f);
        Assert.Equal("knock knock knock ", ears.Heard);
    }
}

public sealed class Ears : Component, IClipEvents
{
    public string Heard = "";
    public Action? OnHeard;

    public void OnClipEvent(string name, string argument)
    {
        Heard += name;
        OnHeard?.Invoke();
    }
}
