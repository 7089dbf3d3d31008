// One program for sprites, fills, glows and text. All colours are premultiplied.
// Sprite: tint multiplies (alpha 0 adds light), extra.rgb is flashed on top, extra.a is grey.
// Glyph (u moved by 2): a distance field; extra.r is the edge to draw, extra.g its softness.
varying vec2 place; varying vec4 tint; varying vec4 extra;
uniform sampler2D Page; uniform sampler2D Glyphs;

void main()
{
    if (place.x < 2.0)
    {
        vec4 c = texture2D(Page, place, -0.25);
        c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.3, 0.59, 0.11))), extra.a);
        gl_FragColor = c * tint + vec4(extra.rgb * c.a, 0.0);
    }
    else
    {
        float d = texture2D(Glyphs, vec2(place.x - 2.0, place.y)).r;
        gl_FragColor = tint * clamp((d - extra.r) / (extra.g * 0.25) + 0.5, 0.0, 1.0);
    }
}
