/*
 * Describes callbacks that take one CharStatusEffect and return nothing.
 */
namespace VYRShareLib;

public delegate void OnEventStatusEffect(CharStatusEffect effect);
