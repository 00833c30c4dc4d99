using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>One scenery object in a cell of a streamed map, with its position in the world.</summary>
[TemplateData]
public class StreamObjEntity
{
    /// <summary>The template or model, once it has been loaded.</summary>
    public Asset? prefab;

    public string path = "";
    public Vector3 pos;
    public Quaternion qua = Quaternion.Identity;
    public Vector3 scale = Vector3.One;

    [PublicAPI]
    public void Init()
    {
        prefab = null;
        path = "";
        pos = Vector3.Zero;
        qua = Quaternion.Identity;
        scale = Vector3.One;
    }
}
