using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Keeps the state of one feature. It is no component: <see cref="ContentsManager"/> gives it frames, scenes and coroutines.</summary>
public abstract class iContents
{
    readonly List<Coroutine> coroutineList = [];

    protected ContentsManager? manager { get; private set; }

    public virtual void OnInstall() { }
    public virtual void OnUninstall() { }
    public virtual void OnUpdate() { }
    public virtual void OnSceneUnload(eSceneType sceneType, int zoneID) { }
    public virtual void OnSceneLoad(eSceneType sceneType, int zoneID) { }

    /// <summary>The server has let the character into a zone, whose scene begins to load.</summary>
    public virtual void OnZoneEnter(SC_ZoneEnter news) { }

    /// <summary>The character stands in the zone: for the first time since its scene was loaded, or on another channel, revived or teleported.</summary>
    public virtual void OnSpawn(SC_ZoneMySpawn news, bool isFirst) { }

    /// <summary>The server has let the character go.</summary>
    public virtual void OnZoneLeave() { }

    /// <summary>The player's character has appeared in the zone.</summary>
    public virtual void OnCreatePC(int zid, int chaid) { }
    public virtual void OnDeletePC(int zid, int chaid) { }

    public void Install(ContentsManager manager)
    {
        this.manager = manager;
        OnInstall();
    }

    public void Uninstall()
    {
        OnUninstall();
        StopAllCoroutines();
        manager = null;
    }

    public Coroutine? StartCoroutine(IEnumerator routine)
    {
        if (manager == null)
            return null;
        var started = manager.SetCoroutine(routine);
        if (started is null)
            return null;
        // Those that have ended need no place.
        coroutineList.RemoveAll(static known => known.IsDone);
        coroutineList.Add(started);
        return started;
    }

    /// <summary>Stops a coroutine of this manager; another's runs on.</summary>
    public void StopCoroutine(Coroutine? coroutine)
    {
        if (coroutine is null)
            return;
        var isOwn = coroutineList.Remove(coroutine);
        if (isOwn)
            manager!.ResetCoroutine(coroutine);
    }

    public void StopAllCoroutines()
    {
        foreach (var coroutine in coroutineList)
            manager!.ResetCoroutine(coroutine);
        coroutineList.Clear();
    }
}
