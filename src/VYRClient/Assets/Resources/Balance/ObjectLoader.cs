using Engine;

namespace VYRClient;

/// <summary>Creates an instance of a loaded template. Needs only one call of <see cref="Excute"/>.</summary>
public class ObjectLoader : BalanceLoader
{
    EngineObject? template;

    public override eBalanceLoader GetLoaderType() => eBalanceLoader.Object;

    public void SetData(EngineObject? template, uint key, Action<uint, SceneObject?>? callBack)
    {
        this.key = key;
        this.callBack = callBack;
        this.template = template;
        // With a template, Excute creates the instance and runs the callback.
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
