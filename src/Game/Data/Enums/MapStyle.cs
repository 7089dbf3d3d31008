/// The looks of a stage: which set of tiles and which decoration.
public enum MapStyle { STYLE_100 = 0, STYLE_200 = 1, STYLE_300 = 2 }
