namespace VYRShareLib;

/// <param name="force">The server has to hear of it at once; otherwise reports may be thinned out.</param>
public delegate void LocomotionHandler(Locomotion locomotion, bool force);
