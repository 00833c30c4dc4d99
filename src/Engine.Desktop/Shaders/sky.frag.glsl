in vec3 way;

uniform vec3 top;
uniform vec3 horizon;
uniform vec3 sunWay;
uniform vec3 sunColor;

out vec4 result;

void main()
{
    vec3 w = normalize(way);
    float high = clamp(w.y, 0.0, 1.0);
    vec3 shown = mix(horizon, top, sqrt(high) * 0.95);
    float glow = max(dot(w, sunWay), 0.0);
    glow *= glow; glow *= glow; glow *= glow;
    shown += sunColor * (glow * 0.10 + smoothstep(0.9993, 0.9997, dot(w, sunWay)) * 0.6);
    result = vec4(shown, 1.0);
}
