/*
 * Lists two values; an unset field holds None, which is 0.
 */
namespace VYRClient;

public enum eMoveController { None, Joystick }
