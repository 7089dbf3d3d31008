// From the view's units to clip space, y up. posFixup comes from MonoGame: it turns render targets over.
attribute vec2 aPosition; attribute vec2 aPlace; attribute vec4 aTint; attribute vec4 aExtra;
varying vec2 place; varying vec4 tint; varying vec4 extra;
uniform vec4 posFixup;

void main()
{
    place = aPlace; tint = aTint; extra = aExtra;
    gl_Position = vec4(aPosition * View.xy + View.zw, 0.0, 1.0);
    gl_Position.y *= posFixup.y;
    gl_Position.xy += posFixup.zw;
}
