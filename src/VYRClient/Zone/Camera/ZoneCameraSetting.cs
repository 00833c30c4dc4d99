/*
 * Copies the visibility and draw distance of the camera's layers into an editable list, and writes
 * the list back on request. OnWake takes the camera from the ZoneCameraMain on the same object, so
 * that component must have created its camera by then. GetAllValues refills allCamSettings, and
 * SetAllValues applies whatever the list holds at that moment.
 */
using Engine;

namespace VYRClient;

/// <summary>Lets tools change the visibility and draw distance of each layer of the zone's camera.</summary>
public class ZoneCameraSetting : Component
{
    public class LayerCamSetting
    {
        public int Idx;
        public string name = "";
        public bool show;
        public float dist;
    }

    public readonly List<LayerCamSetting> allCamSettings = [];

    Camera? targetCam;

    [PublicAPI] public void GetAllValues() => GetSettingValuesFromCamera();

    [PublicAPI] public void SetAllValues() => SetSettingValuesToCamera();

    protected override void OnWake()
    {
        var main = GetComponent<ZoneCameraMain>();
        targetCam = main != null ? main.mainCam : null;
    }

    void GetSettingValuesFromCamera()
    {
        allCamSettings.Clear();
        if (targetCam == null)
            return;
        for (var layer = 0; layer < Layers.Count; layer++)
        {
            if (Layers.NameOf(layer) is { Length: > 0 } name)
            {
                // Layer n is bit n of the mask: layer 3 is shown if the bit with value 8 is set.
                var isShown = (targetCam.CullingMask & (1 << layer)) != 0;
                allCamSettings.Add(new LayerCamSetting { Idx = layer, name = name, show = isShown, dist = targetCam.LayerDistance(layer) });
            }
        }
    }

    void SetSettingValuesToCamera()
    {
        if (targetCam == null)
            return;
        // Layers that are not in the list get distance 0 here, whereas their bits in CullingMask
        // stay as they are.
        var distances = new float[Layers.Count];
        foreach (var setting in allCamSettings)
        {
            distances[setting.Idx] = setting.dist;
            if (setting.show)
                targetCam.CullingMask |= 1 << setting.Idx;
            else
                targetCam.CullingMask &= ~(1 << setting.Idx);
        }
        targetCam.SetLayerDistances(distances);
    }
}
