/*
 * Checks the life of objects, components, coroutines and scenes through the order in which their
 * hooks run. Recorder writes each hook call to the static list Calls, which the constructor clears
 * for each test, and Taken returns the calls since the last time and empties the list. A test
 * changes something, runs some frames and compares the text. Destroyed objects compare equal to
 * null although the C# reference is still there.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using Engine;

namespace EngineTests;

public sealed class ObjectLifeTests : HeadlessGame
{
    static readonly List<string> Calls = [];

    public ObjectLifeTests() => Calls.Clear();

    class Recorder : Component, IEachFrame, ILateFrame
    {
        protected override void OnWake() => Calls.Add($"{Name} wake");
        protected override void OnEnabled() => Calls.Add($"{Name} on");
        protected override void OnStart() => Calls.Add($"{Name} start");
        public void EachFrame() => Calls.Add($"{Name} frame");
        public void LateFrame() => Calls.Add($"{Name} late");
        protected override void OnDisabled() => Calls.Add($"{Name} off");
        protected override void OnDestroyed() => Calls.Add($"{Name} end");
    }

    /// <summary>
    /// Naming IEachFrame again lets this class give its own FrameOrder while EachFrame is still
    /// inherited. With -1 it runs before a plain Recorder, but the order of LateFrame does not
    /// change.
    /// </summary>
    sealed class First : Recorder, IEachFrame
    {
        int IEachFrame.FrameOrder => -1;
    }

    sealed class Doer : Component, IEachFrame
    {
        public int FrameOrder { get; init; }
        public required Action Act { get; init; }

        public void EachFrame() => Act();
    }

    [Fact]
    public void Components_run_once_a_frame_and_not_after_the_game_quits()
    {
        Scenes.Create("test");
        var holder = new SceneObject("a");
        var frames = 0;
        // Adds a component that sorts before the running one in the middle of a frame. The shift
        // in the order must not make the counting component run twice or be passed over.
        Action act = () => holder.AddComponent(new Doer { FrameOrder = -7777, Act = static () => { } });
        // The lambda reads act at each call, so assigning App.Quit later changes what this
        // component does. It then quits before the counter's turn, and frames stays 1.
        holder.AddComponent(new Doer { Act = () => act() });
        holder.AddComponent(new Doer { Act = () => frames++ });
        Frames(1);
        Assert.Equal(1, frames);
        act = App.Quit;
        Frames(1);
        Assert.Equal(1, frames);
    }

    string Taken()
    {
        var text = string.Join(", ", Calls);
        Calls.Clear();
        return text;
    }

    [Fact]
    public void Component_hooks_run_in_order_and_objects_are_destroyed_at_the_end_of_the_frame()
    {
        Scenes.Create("test");
        var parent = new SceneObject("a", active: false);
        var late = new SceneObject("b", parent).AddComponent<Recorder>();
        var early = new SceneObject("c", parent).AddComponent<First>();
        // Under an inactive parent not even the wake hook runs; it waits for SetActive.
        Assert.Equal("", Taken());

        parent.SetActive(true);
        Assert.Equal("b wake, b on, c wake, c on", Taken());
        Frames(1);
        Assert.Equal("b start, c start, c frame, b frame, b late, c late", Taken());

        early.Enabled = false;
        EngineObject.Destroy(parent);
        // Destroy only marks the object, so b still gets its whole next frame. Disabling c takes
        // effect at once, which is why "c off" comes first and c gets no second one when it is
        // destroyed.
        Assert.True(late != null);
        Frames(1);
        Assert.Equal("c off, b frame, b late, b off, b end, c end", Taken());
        Assert.True(late == null);
        Assert.True(parent == null);
        Assert.True(early == null);
        Assert.Empty(Scenes.Active.Roots);
    }

    [Fact]
    public void A_reference_to_a_destroyed_object_keeps_no_other_object_in_memory()
    {
        Scenes.Create("test");
        var button = DestroyWindow(out var list, out var card);
        Frames(1);
        // Gives the drawing code a chance to let go of the destroyed sprites before memory is
        // collected.
        UIDrawing.Update();
        GC.Collect();
        Assert.Equal((false, false), (list.IsAlive, card.IsAlive));
        GC.KeepAlive(button);
    }

    /// <summary>
    /// Destroys a window and returns its button. <paramref name="list"/> is a sibling of the button, <paramref name="card"/> its child. The method is
    /// not inlined, so that no local variable of the caller keeps them in memory.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static SceneObject DestroyWindow(out WeakReference list, out WeakReference card)
    {
        var window = new SceneObject("window");
        window.AddComponent<Panel>();
        SceneObject Drawn(string name, SceneObject parent)
        {
            var made = new SceneObject(name, parent);
            made.AddComponent<Sprite>();
            return made;
        }
        var button = Drawn("button", window);
        list = new WeakReference(Drawn("list", window));
        card = new WeakReference(Drawn("card", button));
        // Draws once while the window exists, so that the test also covers what the drawing code
        // remembers about its sprites.
        UIDrawing.Update();
        EngineObject.DestroyNow(window);
        return button;
    }

    [Fact]
    public void An_exception_in_a_component_is_logged_and_other_components_still_run()
    {
        Scenes.Create("test");
        // The failing object is made first, so the good one has its turn after the exception.
        new SceneObject("bad").AddComponent<Failing>();
        new SceneObject("good").AddComponent<Recorder>();
        Frames(1);
        ExpectError("on purpose");
        Assert.Contains("good frame", Calls);
    }

    sealed class Failing : Component, IEachFrame
    {
        public void EachFrame() => throw new InvalidOperationException("on purpose");
    }

    sealed class Runner : Component;

    [Fact]
    public void Coroutines_wait_for_frames_seconds_and_each_other_and_end_with_their_object()
    {
        Scenes.Create("test");
        var runner = new SceneObject("r").AddComponent<Runner>();
        // Both coroutines wait on this one object at different times, so each must count its own
        // 0.5 seconds.
        var shared = new WaitSeconds(0.5f);

        IEnumerator Inner()
        {
            Calls.Add("inner");
            yield return null;
            Calls.Add("inner end");
        }
        IEnumerator Outer()
        {
            Calls.Add("begin");
            yield return shared;
            Calls.Add("after 0.5");
            yield return Inner();
            yield return WaitEndOfFrame.Instance;
            Calls.Add("drawn");
        }
        IEnumerator Other()
        {
            yield return null;
            yield return shared;
            Calls.Add("other");
        }

        var coroutine = runner.StartCoroutine(Outer());
        runner.StartCoroutine(Other());
        Assert.Equal("begin", Taken());
        // Outer runs up to its first yield inside StartCoroutine, which gives "begin". After 0.4
        // seconds nothing is due; the fifth frame reaches 0.5 and also starts Inner at once.
        Frames(4, 0.1f);
        Assert.Equal("", Taken());
        Frames(1, 0.1f);
        Assert.Equal("after 0.5, inner", Taken());
        Frames(1, 0.1f);
        // Other began its wait one frame later, so it ends at 0.6 seconds, in the same frame as
        // Inner. The order of separate coroutines is left open, hence the sorting.
        Assert.Equal("other, inner end, drawn".Split(", ").Order(), Taken().Split(", ").Order());
        Assert.True(coroutine!.IsDone);

        runner.StartCoroutine(Outer());
        Taken();
        // Switching the object off ends its coroutines for good. Switching it on again must not
        // resume them, although one second is more than enough for the wait.
        runner.Object.SetActive(false);
        runner.Object.SetActive(true);
        Frames(10, 0.1f);
        Assert.Equal("", Taken());
    }

    [Fact]
    public void A_loaded_scene_starts_after_the_old_one_ends_and_persistent_objects_stay()
    {
        var built = new BuiltInScenes().Add("next", scene => new SceneObject("new", scene).AddComponent<Recorder>());
        Scenes.AddSource(built);
        var old = Scenes.Create("old");
        new SceneObject("old").AddComponent<Recorder>();
        var kept = new SceneObject("kept");
        Scenes.MakePersistent(kept);
        Taken();

        var operation = Scenes.LoadAsync("NEXT", additive: false)!;
        // Holds the finished load at 0.9, so the old scene keeps running until activation is
        // allowed.
        operation.AllowActivation = false;
        Frames(2);
        Assert.Equal((0.9f, false), (operation.Progress, operation.IsDone));
        Taken();
        operation.AllowActivation = true;
        Frames(1);
        // The swap and the first full frame of the new scene happen within one step, with the old
        // scene ended before anything new wakes. The scene was added as "next", so its name is
        // found regardless of case.
        Assert.Equal("old off, old end, new wake, new on, new start, new frame, new late", Taken());
        Assert.True(operation.IsDone);
        Assert.True(kept != null);
        Assert.False(old.IsLoaded);
        Assert.Equal("NEXT", Scenes.Active.Name);
        Assert.Null(Scenes.LoadAsync("nowhere", additive: true));
        Scenes.RemoveSource(built);
    }
}
