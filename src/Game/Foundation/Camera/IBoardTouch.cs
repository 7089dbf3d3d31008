namespace ZP.Game.Common;

/// An interface object through which the board itself is touched: drags of the view may begin on it.
public interface IBoardTouch;
