using Engine;

namespace VYRClient;

/// <summary>Gets a new or pooled instance of a loaded template, in a single call of <see cref="Excute"/>.</summary>
public class ObjectLoader : BalanceLoader
{
    EngineObject? template;

    public override eBalanceLoader GetLoaderType() => eBalanceLoader.Object;

    public void SetData(EngineObject? template, uint key, Action<uint, SceneObject?>? callBack)
    {
        this.key = key;
        this.callBack = callBack;
        this.template = template;
        // Runs the callback immediately if there is no template, because nothing can be created.
        if (template == null)
            Answer(instance: null);
    }

    public override bool Excute()
    {
        Answer(template != null ? ResourceManager.PopGameobject(template) : null);
        return true;
    }

    public override void Push()
    {
        template = null;
        base.Push();
    }
}
