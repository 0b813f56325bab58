"""Paints the ground of made maps into content/scenes (needs python3-numpy): `python3 grounds.py`.

Of each kind of map the ground itself is one picture, which covers a tile of two metres. What is painted onto it has
4 x 4 pictures: number n shows the paint in the corners whose bits n has (1 lower left, 2 lower right, 4 upper left,
8 upper right), in column n / 4 and row n % 4; 0 and 15 are covered whole. Colours are the same along all edges, so
that every picture fits beside every other and may be turned. Only water shows its edges in the game; all else thins out
over a tile.

The floors of dungeons are models. Their one picture has 4 x 4 pictures of what lies on two by two metres of slabs.
"""
import os
import struct
import sys
import zlib

import numpy as np

SIZE = 128  # pixels of a tile
FINE = 2  # drawn so many times larger
CONTENT = os.path.join(os.path.dirname(os.path.abspath(__file__)), "../../content/scenes")


def rgb(text):
    return np.array([int(text[i:i + 2], 16) for i in (0, 2, 4)], float)


def noise(rng, cells, size):
    """Soft spots from -1 to 1 that fit to themselves on all sides."""
    grid = rng.uniform(-1, 1, (cells, cells))
    at = np.arange(size) / size * cells
    low = at.astype(int)
    part = at - low
    part = part * part * (3 - 2 * part)
    high = (low + 1) % cells
    rows = grid[low] * (1 - part)[:, None] + grid[high] * part[:, None]
    return rows[:, low] * (1 - part) + rows[:, high] * part


class Tile:
    """One picture of a tile, drawn larger than it becomes."""

    def __init__(self, rng, color, wash=1.0, size=SIZE):
        self.rng, self.size = rng, size * FINE
        self.y, self.x = np.mgrid[0:self.size, 0:self.size].astype(float)
        away = np.minimum.reduce([self.x, self.y, self.size - 1 - self.x, self.size - 1 - self.y]) / self.size
        self.inside = np.clip(away / 0.16, 0, 1)
        self.covered = np.zeros((self.size, self.size))  # by what was drawn
        spots = noise(rng, 4, self.size) * 5 + noise(rng, 9, self.size) * 3
        self.color = color + (np.round(spots * self.inside * wash) * 1.0)[:, :, None]

    def place(self, reach):
        """Somewhere inside, so far from the edges; in parts of the tile."""
        return self.rng.uniform(reach, 1 - reach, 2) * self.size

    def blend(self, cover, color):
        self.covered += (1 - self.covered) * cover
        self.color = self.color * (1 - cover[:, :, None]) + color * cover[:, :, None]

    def own(self, middle, turn, stretch):
        """Coordinates around a place, turned, in pixels; the second axis is shorter."""
        x, y = self.x - middle[0], self.y - middle[1]
        return x * np.cos(turn) + y * np.sin(turn), (-x * np.sin(turn) + y * np.cos(turn)) / stretch

    def blot(self, radius, color, strength=0.5, stretch=0.7, rough=0.25):
        """A soft spot with a wandering edge."""
        radius *= self.size
        u, v = self.own(self.place(radius * 1.3 / self.size), self.rng.uniform(0, np.pi), stretch)
        angle = np.arctan2(v, u)
        phase = self.rng.uniform(0, 6.28, 3)
        edge = radius * (1 + rough * (np.sin(2 * angle + phase[0]) * 0.4 + np.sin(3 * angle + phase[1]) * 0.35
                                      + np.sin(5 * angle + phase[2]) * 0.25))
        self.blend(np.clip((edge - np.hypot(u, v)) / (radius * 0.10) , 0, 1) * strength, color)

    def stone(self, radius, color):
        """A pebble or slab with its shadow, lit from the upper left."""
        radius *= self.size
        middle, turn = self.place(radius * 1.5 / self.size), self.rng.uniform(0, np.pi)
        stretch = self.rng.uniform(0.6, 0.85)
        corners, phase = self.rng.integers(5, 8), self.rng.uniform(0, 6.28)

        def cover(shift, scale):
            u, v = self.own(middle + shift * radius, turn, stretch)
            side = np.pi / corners
            facet = np.cos(side) / np.cos((np.arctan2(v, u) + phase) % (2 * side) - side)
            return np.clip(scale * radius * facet - np.hypot(u, v) + 0.5, 0, 1)

        self.blend(cover(np.array([0.22, 0.26]), 1.04) * 0.35, color * 0.45)
        self.blend(cover(np.array([0.0, 0.0]), 1.0), color * 0.84)
        self.blend(cover(np.array([-0.10, -0.12]), 0.78), color * 1.06)

    def tuft(self, length, color):
        """Blades of grass that spread from one place."""
        foot = self.place(length * 1.1)
        length *= self.size
        for lean in self.rng.uniform(-0.9, 0.9, 5):
            tip = foot + np.array([np.sin(lean), -np.cos(lean)]) * length * self.rng.uniform(0.7, 1)
            self.line(foot, tip, length * 0.09, color * self.rng.uniform(0.92, 1.08), True)

    def line(self, a, b, width, color, is_blade=False):
        way = b - a
        along = np.clip(((self.x - a[0]) * way[0] + (self.y - a[1]) * way[1]) / (way @ way + 1e-6), 0, 1)
        distance = np.hypot(self.x - a[0] - along * way[0], self.y - a[1] - along * way[1])
        half = width * (1 - along * 0.85) if is_blade else width
        self.blend(np.clip(half - distance + 0.5, 0, 1), color)

    def leaf(self, length, color):
        """A narrow one that has fallen."""
        middle, turn = self.place(length * 0.7), self.rng.uniform(0, np.pi * 2)
        length *= self.size
        u, v = self.own(middle, turn, 1)
        half = length * 0.17 * np.clip(1 - (u / (length * 0.5)) ** 2, 0, 1)
        shade = np.where(v > 0, 0.90, 1.06)[:, :, None]
        cover = np.clip(half - np.abs(v) + 0.5, 0, 1) * (np.abs(u) < length * 0.5)
        self.blend(cover, color * shade)

    def crack(self, color):
        at, turn = self.place(0.25), self.rng.uniform(0, 6.28)
        for _ in range(5):
            turn += self.rng.uniform(-0.9, 0.9)
            to = at + np.array([np.cos(turn), np.sin(turn)]) * self.size * 0.10
            if not (self.size * 0.06 < to.min() and to.max() < self.size * 0.94):
                break
            self.line(at, to, self.size * 0.006, color)
            at = to


def draw(tile, features):
    for kind, count, size, color in features:
        for _ in range(tile.rng.poisson(count) if count < 8 else int(count)):
            scale = size * tile.rng.uniform(0.75, 1.2)
            tint = rgb(color) * tile.rng.uniform(0.94, 1.06)
            if kind == "crack":
                tile.crack(tint)
            else:
                getattr(tile, kind)(scale, tint)


def smaller(picture):
    """The picture at its final size."""
    height, width = picture.shape[0] // FINE, picture.shape[1] // FINE
    return picture.reshape(height, FINE, width, FINE, -1).mean((1, 3))


def whole(name, color, features):
    """The ground itself."""
    tile = Tile(np.random.default_rng(zlib.crc32(name.encode())), rgb(color), size=2 * SIZE)
    draw(tile, features)
    return smaller(tile.color)


def painted(name, color, features, rough=1.0):
    """All pictures of something that is painted onto the ground."""
    rng = np.random.default_rng(zlib.crc32(name.encode()))
    size = SIZE * FINE
    wander = (noise(rng, 5, size) * 0.15 + noise(rng, 12, size) * 0.07) * rough
    along = (np.arange(size) + 0.5) / size
    along = along * along * (3 - 2 * along)
    sheet = np.zeros((4 * SIZE, 4 * SIZE, 4))
    for number in range(16):
        tile = Tile(rng, rgb(color))
        draw(tile, features)
        corners = [1.0 if number in (0, 15) or number >> bit & 1 else 0.0 for bit in range(4)]
        low = corners[0] * (1 - along) + corners[1] * along
        high = corners[2] * (1 - along) + corners[3] * along
        field = high[None, :] * (1 - along)[:, None] + low[None, :] * along[:, None]
        cover = np.ones((size, size)) if min(corners) == 1 else np.clip((field + wander - 0.5) / 0.035 + 0.5, 0, 1)
        rim = np.clip(1 - np.abs(field + wander - 0.56) / 0.05, 0, 1) * 0.10  # as a wash dries
        if min(corners) == 1:
            rim = 0 * rim
        picture = np.dstack([tile.color * (1 - rim)[:, :, None], cover * 255])
        row, column = number % 4 * SIZE, number // 4 * SIZE
        sheet[row:row + SIZE, column:column + SIZE] = smaller(picture)
    return sheet


def worn(name, color, features):
    """What lies on the slabs, sixteen times."""
    rng = np.random.default_rng(zlib.crc32(name.encode()))
    sheet = np.zeros((4 * SIZE, 4 * SIZE, 4))
    for number in range(16):
        tile = Tile(rng, rgb(color), wash=0)
        draw(tile, features)
        row, column = number % 4 * SIZE, number // 4 * SIZE
        sheet[row:row + SIZE, column:column + SIZE] = smaller(np.dstack([tile.color, tile.covered * 255]))
    return sheet


def write(path, picture):
    rows = np.clip(np.round(picture), 0, 255).astype(np.uint8)
    height, width, channels = rows.shape
    flat = rows.reshape(height, -1).astype(int)
    before = np.hstack([np.zeros((height, channels), int), flat[:, :-channels]])
    data = b"".join(b"\1" + row.tobytes() for row in ((flat - before) % 256).astype(np.uint8))

    def chunk(name, content):
        return struct.pack(">I", len(content)) + name + content + struct.pack(">I", zlib.crc32(name + content))

    with open(path, "wb") as file:
        file.write(b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", struct.pack(">IIBBBBB", width, height, 8, 2 if channels == 3 else 6, 0, 0, 0))
                   + chunk(b"IDAT", zlib.compress(data, 9)) + chunk(b"IEND", b""))


# Of each kind of map: the ground, what lies along the walls, patches, the path, and what feet leave in its middle.
MAPS = {
    "bamboo": [
        ("8d9f62", [("blot", 5, 0.10, "869859"), ("tuft", 7, 0.07, "7c9150"), ("leaf", 5, 0.09, "b3ad6b"),
                    ("tuft", 5, 0.05, "a2b36f")]),
        ("7b8a52", [("leaf", 26, 0.15, "a39a5c"), ("leaf", 18, 0.14, "8d8a4d"), ("leaf", 12, 0.15, "c0b070")]),
        ("9cad6a", [("blot", 4, 0.12, "a7b874"), ("tuft", 9, 0.11, "87a052"), ("stone", 0.5, 0.05, "a9a692")]),
        ("b59b72", [("blot", 4, 0.13, "ad9369"), ("stone", 5, 0.028, "a39a88"), ("leaf", 3, 0.12, "a7a05f"),
                    ("stone", 2, 0.045, "b9ad98")]),
        ("94784f", [("blot", 9, 0.08, "846a44"), ("blot", 5, 0.05, "a68a60"), ("stone", 9, 0.022, "b3aa98")]),
    ],
    "ridge": [
        ("a59f92", [("blot", 5, 0.10, "9d9789"), ("stone", 8, 0.020, "b0aa9d"), ("stone", 1, 0.032, "aaa497"),
                    ("tuft", 2, 0.05, "9c9767"), ("crack", 0.5, 0, "948e84")]),
        ("8f897d", [("stone", 9, 0.11, "a39d91"), ("stone", 14, 0.05, "98927f")]),
        ("a8a277", [("blot", 4, 0.12, "b0a97d"), ("tuft", 14, 0.12, "8f8a58"), ("tuft", 8, 0.10, "c0b783")]),
        ("bba98c", [("blot", 4, 0.13, "b3a183"), ("stone", 8, 0.026, "a79e8d"), ("stone", 1, 0.05, "b5ac9b")]),
        ("9a8768", [("blot", 8, 0.08, "8a785b"), ("stone", 14, 0.024, "b8b0a0"), ("stone", 6, 0.035, "a59c8b")]),
    ],
    "cave": [
        ("7f8489", [("blot", 12, 0.06, "747c86"), ("blot", 8, 0.05, "8f99a1"), ("blot", 6, 0.04, "6d867d"),
                    ("crack", 3, 0, "62686f"), ("stone", 10, 0.020, "989fa6"), ("stone", 3, 0.036, "8b929a"),
                    ("tuft", 4, 0.045, "66857a")]),
        ("6c7178", [("stone", 9, 0.11, "838a92"), ("stone", 14, 0.05, "757b83")]),
        ("7d9aa2", [("blot", 5, 0.13, "8aaab2"), ("blot", 3, 0.07, "a4c2c8"), ("stone", 2, 0.035, "8b9298")]),
        ("969186", [("blot", 4, 0.13, "8f8a7f"), ("stone", 7, 0.028, "a5a095"), ("crack", 1.5, 0, "7f7a70")]),
        ("77726a", [("blot", 8, 0.08, "69655e"), ("stone", 12, 0.022, "a09c92"), ("crack", 1, 0, "5f5b54")]),
    ],
    "hill": [
        ("b7a868", [("blot", 5, 0.10, "b0a05f"), ("tuft", 8, 0.07, "a39350"), ("tuft", 5, 0.05, "cdbe7d"),
                    ("leaf", 2, 0.05, "b5653a")]),
        ("a3935c", [("leaf", 20, 0.13, "b06a3c"), ("leaf", 16, 0.12, "c08a48"), ("tuft", 8, 0.10, "8f8048")]),
        ("bf9a5c", [("leaf", 18, 0.14, "b5553a"), ("leaf", 14, 0.13, "cf7f3e"), ("leaf", 8, 0.12, "d9a650")]),
        ("b98f66", [("blot", 4, 0.13, "b0865d"), ("stone", 6, 0.028, "a3927d"), ("leaf", 2, 0.11, "b5653a")]),
        ("986e46", [("blot", 9, 0.08, "875f3b"), ("blot", 4, 0.05, "ab8259"), ("stone", 9, 0.022, "b5a48e")]),
    ],
    "swamp": [
        ("7d7f62", [("blot", 14, 0.05, "707154"), ("blot", 9, 0.04, "877c5a"), ("blot", 7, 0.03, "93a08c"),
                    ("tuft", 14, 0.06, "626c43"), ("tuft", 9, 0.045, "9b9f64"), ("leaf", 9, 0.055, "92794a"),
                    ("leaf", 8, 0.05, "ada062"), ("stone", 5, 0.02, "918f7d")]),
        ("696b50", [("leaf", 16, 0.14, "7f7a52"), ("tuft", 14, 0.13, "565e3c"), ("stone", 3, 0.05, "7d7c6c")]),
        ("6f8377", [("blot", 6, 0.14, "7b9184"), ("blot", 3, 0.07, "8fa69a"), ("leaf", 4, 0.08, "8aa05a")]),
        ("968a68", [("blot", 5, 0.12, "8c805f"), ("stone", 4, 0.03, "9d947c"), ("tuft", 2, 0.09, "7c7c50")]),
        ("756a4b", [("blot", 10, 0.09, "655b40"), ("blot", 5, 0.05, "7f8272"), ("stone", 5, 0.022, "a29a83")]),
    ],
}
DUNGEONS = {
    "temple": ("8f8675", [("blot", 1.5, 0.16, "8b8572"), ("blot", 1, 0.10, "7d8259"), ("crack", 1, 0, "766e60"),
                          ("crack", 0.5, 0, "7f7667"), ("stone", 1.5, 0.022, "a39a88"), ("leaf", 0.8, 0.09, "a88a4e")]),
    "tower": ("8e96a3", [("blot", 1.5, 0.16, "a9b2b8"), ("blot", 1, 0.11, "c4d0d6"), ("crack", 1, 0, "848c94"),
                         ("stone", 1.5, 0.02, "aab4c2")]),
}
LAYERS = ("ground", "edge", "patch", "path", "worn")


def main():
    for name, layers in MAPS.items():
        if len(sys.argv) > 1 and name not in sys.argv[1:]:
            continue
        folder = os.path.join(CONTENT, "ltm_layer_" + name)
        os.makedirs(folder, exist_ok=True)
        for number, (layer, (color, features)) in enumerate(zip(LAYERS, layers)):
            picture = (painted if number else whole)(name + layer, color, features)
            write(os.path.join(folder, f"{number}_{layer}.png"), picture)
    for name, (color, features) in DUNGEONS.items():
        if len(sys.argv) == 1 or name in sys.argv[1:]:
            write(os.path.join(CONTENT, f"ltm_layer_{name}.png"), worn(name, color, features))


if __name__ == "__main__":
    main()
