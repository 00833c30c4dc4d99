/*
 * Gives modules their lifecycle hooks and a list of the coroutines they start. Pop takes a module
 * from the pool and Push gives it back. Coroutines run on the model but are recorded here, so a
 * module can stop its own without touching those of the model or of other modules.
 */
using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Controls one aspect of a model, such as its animation or its effects. Modules are pooled.</summary>
public abstract class Module
{
    public enum eModuleState { None, Install, Process, Uninstall }

    readonly List<Coroutine> coroutineList = [];

    public ModelBase? model { get; internal set; }
    public eModuleState state { get; internal set; }
    public abstract eModuleType mType { get; }

    /// <summary>
    /// A model whose data was cleared, as on its return to the pool, counts as no model.
    /// </summary>
    [System.Diagnostics.CodeAnalysis.MemberNotNullWhen(true, nameof(model))]
    public bool HasModel => model != null && !model.ModelDataNULL();

    public static T Pop<T>() where T : Module => ResourceManager.PopType<T>();

    /// <summary>Returns a module to the pool of its own class.</summary>
    public static void Push(Module? module)
    {
        // Runs even when the resource manager is not installed; the module is then not pooled.
        module?.OnPush();
        if (!ResourceManager.IsInstall)
            return;
        // The first matching case wins, so derived classes stand above their bases. A new subclass
        // needs its own case above its base, or it is pushed as the base type.
        switch (module)
        {
            case EffectCharModule effects: ResourceManager.PushType(effects); break;
            case EffectPetModule effects: ResourceManager.PushType(effects); break;
            case EffectModule effects: ResourceManager.PushType(effects); break;
            case AnimatorHorseModule animator: ResourceManager.PushType(animator); break;
            case AnimatorCharModule animator: ResourceManager.PushType(animator); break;
            case AnimatorObjectModule animator: ResourceManager.PushType(animator); break;
            case AnimatorModule animator: ResourceManager.PushType(animator); break;
        }
    }

    public virtual void OnInstall() { }
    public virtual void OnUninstall() { }
    [PublicAPI] public virtual void OnPop() { }
    public virtual void OnPush() { }
    public virtual void OnAwake() { }
    public virtual void OnStart() { }
    public virtual void OnReset() { }
    public virtual void OnEnable() { }
    public virtual void OnDisable() { }
    [PublicAPI] public virtual void OnUpdate() { }

    /// <summary>Starts a coroutine, which stops when the module is uninstalled. Returns null if the model is inactive.</summary>
    public Coroutine? StartCoroutine(IEnumerator routine)
    {
        // Forgets finished coroutines first, so that the list does not grow with each start, such
        // as one for each projectile.
        coroutineList.RemoveAll(static ended => ended.IsDone);
        // For an inactive model the routine is skipped entirely, unlike in ModelController.Run,
        // which runs its steps at once.
        var started = model != null && model.IsActiveAndEnabled ? model.StartCoroutine(routine) : null;
        if (started is not null)
            coroutineList.Add(started);
        return started;
    }

    [PublicAPI]
    public void StopCoroutine(Coroutine? handle)
    {
        // Ignores a handle that this module did not start or has already forgotten.
        if (handle is not null && coroutineList.Remove(handle))
            handle.Stop();
    }

    public void StopAllCoroutines()
    {
        foreach (var coroutine in coroutineList)
            coroutine.Stop();
        coroutineList.Clear();
    }
}
