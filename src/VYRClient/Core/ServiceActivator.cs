using Engine;

namespace VYRClient;

/// <summary>Shows objects only in the builds of some operators.</summary>
public class ServiceActivator : Component
{
    /// <summary>An additional object, with the operators in whose builds it is shown.</summary>
    [TemplateData]
    public class ServiceTargetInfo
    {
        public eServiceType serviceType;
        public SceneObject? target;
    }

    /// <summary>The operators in whose builds this component's own object is shown; all by default.</summary>
    public eServiceType serviceType = (eServiceType)byte.MaxValue;
    public List<ServiceTargetInfo> _otherServiceTargetInfos = [];

    protected override void OnWake()
    {
        foreach (var other in _otherServiceTargetInfos)
        {
            if (other.target != null)
                UpdateServiceType(other.serviceType, other.target);
        }
    }

    protected override void OnStart() => UpdateServiceType(serviceType, Object);

    public static void UpdateServiceType(eServiceType serviceType, SceneObject target) =>
        target.SetActive((serviceType & GameManager.serviceType) != 0);
}
