/*
 * Checks how long singleton components live, using one small nested class for each of three base
 * classes. Reading Instance creates a component on demand, and the tests then end it by a restart,
 * an uninstall, a destroy call or quitting. Destruction takes effect when a frame runs, so
 * Frames(1) comes before the result is checked.
 */
using Engine;
using VYRClient;

namespace ClientTests;

public class SingletonTests : HeadlessGame
{
    public sealed class Persistent : SingletonComponentDontDestroy<Persistent>;

    public sealed class Everlasting : SingletonComponentDontDestroyEx<Everlasting>;

    public sealed class Local : SingletonComponent<Local>
    {
        public int Disposals;
        protected override void Dispose(bool disposing) => Disposals++;
    }

    [Fact]
    public void Persistent_managers_outlive_scenes_and_end_with_the_restart()
    {
        Scenes.Create("one");
        var persistent = Persistent.Instance;
        var everlasting = Everlasting.Instance;
        Assert.Equal("(singletonG) ClientTests.SingletonTests+Persistent", persistent.Name);
        Assert.Same(Scenes.Persistent, persistent.Object.Scene);

        DontDestroyOnLoadManager.DestroyAll();
        Assert.Same(persistent, Persistent.Instance);
        Frames(1);
        Assert.False(Persistent.IsInstall);
        Assert.NotSame(persistent, Persistent.Instance);
        Assert.Same(everlasting, Everlasting.Instance);
    }

    [Fact]
    public void An_uninstalled_manager_is_created_again_only_by_Install()
    {
        _ = Persistent.Instance;
        Assert.True(Persistent.Uninstall());
        Frames(1);
        // Uninstall also stops creation on demand, so Instance stays null until Install is called.
        // DeleteSingleton does not, and the last read below makes a new instance.
        Assert.True(Persistent.Instance == null);
        Assert.True(Persistent.Install());
        Assert.False(Persistent.Install());
        Persistent.DeleteSingleton();
        Frames(1);
        Assert.True(Persistent.Instance != null);
    }

    [Fact]
    public void Destroying_a_second_component_does_not_affect_the_singleton()
    {
        Scenes.Create("one");
        var local = Local.Instance;
        var second = new SceneObject("second").AddComponent<Local>();
        EngineObject.Destroy(second);
        Frames(1);
        Assert.Same(local, Local.Instance);
        // Disposals is counted per instance, so 0 shows that the singleton's own clean-up did not
        // run for the second component.
        Assert.Equal(0, local.Disposals);

        var persistent = Persistent.Instance;
        EngineObject.Destroy(new SceneObject("second").AddComponent<Persistent>());
        Frames(1);
        Assert.Same(persistent, Persistent.Instance);

        EngineObject.Destroy(local.Object);
        Frames(1);
        Assert.Equal(1, local.Disposals);
        Assert.False(Local.IsInstall);
    }

    [Fact]
    public void No_new_singleton_is_created_while_the_game_quits()
    {
        Scenes.Create("one");
        var persistent = Persistent.Instance;
        _ = Local.Instance;
        App.Quit();
        // An existing singleton can still be reached after quitting, but Local is null although it
        // was created just before, and Install refuses to replace it.
        Assert.Same(persistent, Persistent.Instance);
        Assert.True(Local.Instance == null);
        Assert.False(Local.Install());
    }
}
