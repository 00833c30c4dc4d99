/*
 * Writes the object's forward direction (XYZ) and its wind zone's strength (W) to one global
 * shader vector, but only when the rotation or the strength has changed.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Sends the direction and strength of its object's wind zone to the surface shaders.</summary>
public class WindController : Component, IEachFrame
{
    WindZone? windZone;
    Quaternion qua;
    float _windPower;

    public Vector3 windDirection { get; private set; } = Vector3.UnitZ;

    public void SetWindZone() => windZone = Object.GetOrAdd<WindZone>();

    public void EachFrame()
    {
        // qua starts as the zero quaternion, which is no valid rotation, so the first frame sends
        // the values.
        if (windZone == null || (Transform.Rotation == qua && windZone.Main == _windPower))
            return;
        qua = Transform.Rotation;
        _windPower = windZone.Main;
        windDirection = Transform.Forward;
        ShaderProperties.Global.Set(Material.WindInfo, new Vector4(windDirection, _windPower));
    }

    protected override void OnWake() => SetWindZone();
}
