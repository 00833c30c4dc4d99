using Engine;

namespace VYRClient;

/// <summary>Shows objects only in builds for certain operators, the companies that run the servers.</summary>
public class ServiceActivator : Component
{
    /// <summary>An object that is shown only in builds for certain server operators.</summary>
    [TemplateData]
    public class ServiceTargetInfo
    {
        public eServiceType serviceType;
        public SceneObject? target;
    }

    /// <summary>The server operators whose builds show this component's object. By default, all.</summary>
    public eServiceType serviceType = (eServiceType)byte.MaxValue;
    public List<ServiceTargetInfo> _otherServiceTargetInfos = [];

    protected override void OnWake()
    {
        foreach (var other in _otherServiceTargetInfos)
        {
            // Shows the target only if this build is for an operator in other.serviceType.
            if (other.target != null)
                UpdateServiceType(other.serviceType, other.target);
        }
    }

    protected override void OnStart() => UpdateServiceType(serviceType, Object);

    public static void UpdateServiceType(eServiceType serviceType, SceneObject target) =>
        target.SetActive((serviceType & GameManager.serviceType) != 0);
}
