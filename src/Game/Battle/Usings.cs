global using Morvale.SpriteRenderer;
global using ZP.Game.Battle.Logic;
global using ZP.Game.Battle.Logic.BoardMap;
global using ZP.Game.Common;
