namespace VYRShareLib;

/// <param name="force">Whether the movement must be reported to the server at once. Other reports may be skipped.</param>
public delegate void LocomotionHandler(Locomotion locomotion, bool force);
