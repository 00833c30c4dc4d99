using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The manager of one feature. It is no component: <see cref="ContentsManager"/> calls its methods and runs its coroutines.</summary>
public abstract class iContents
{
    readonly List<Coroutine> coroutineList = [];

    protected ContentsManager? manager { get; private set; }

    public virtual void OnInstall() { }
    [PublicAPI] public virtual void OnUninstall() { }
    public virtual void OnUpdate() { }
    public virtual void OnSceneUnload(eSceneType sceneType, int zoneID) { }
    public virtual void OnSceneLoad(eSceneType sceneType, int zoneID) { }

    /// <summary>Runs when the server admits the character to a zone, before the scene loads.</summary>
    public virtual void OnZoneEnter(SC_ZoneEnter news) { }

    /// <summary>Runs when the character appears in the zone, also after a channel change, revival or teleport.</summary>
    public virtual void OnSpawn(SC_ZoneMySpawn news, bool isFirst) { }

    /// <summary>Runs when the server has confirmed that the character leaves the zone.</summary>
    public virtual void OnZoneLeave() { }

    /// <summary>Runs when the object of the player's character was created.</summary>
    public virtual void OnCreatePC(int zid, int chaid) { }
    public virtual void OnDeletePC(int zid, int chaid) { }

    public void Install(ContentsManager manager)
    {
        this.manager = manager;
        OnInstall();
    }

    [PublicAPI]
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
        // Removes ended coroutines, or the list would grow for ever.
        coroutineList.RemoveAll(static known => known.IsDone);
        coroutineList.Add(started);
        return started;
    }

    /// <summary>Stops a coroutine if this manager has started it.</summary>
    public void StopCoroutine(Coroutine? coroutine)
    {
        if (coroutine is null)
            return;
        var isOwn = coroutineList.Remove(coroutine);
        // Stops only this manager's own coroutines. Despite its name, ResetCoroutine does not restart them.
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
